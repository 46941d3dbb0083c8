/*
 * Lays its own rectangle over the target's on each update, by way of world coordinates, so the two
 * need not share a parent. Without a target it stays as it is.
 */
using Engine;

namespace OstrelExtra;

/// <summary>Covers another rectangle, wherever in the interface that one stands.</summary>
public sealed class RectTransformFollower : SceneComponent
{
    public UiRect? target;

    public void SetTarget(UiRect? t) => target = t;

    public void DoFollow()
    {
        if (!target.Exists() || UiRect is not { } own) return;
        Vector3 low = target.PointToWorld(target.Rect.Min), high = target.PointToWorld(target.Rect.Max);
        float depth = own.LocalPosition.Z;
        own.Position = (low + high) / 2;
        // Setting the world position also changed the depth; this puts it back.
        own.LocalPosition = new(own.LocalPosition.X, own.LocalPosition.Y, depth);
        // Must be read after the move, because these points are relative to where the rectangle
        // now stands.
        Vector2 min = (Vector2)own.PointFromWorld(low), max = (Vector2)own.PointFromWorld(high);
        own.SetOffsets(own.OffsetMin + min - own.Rect.Min, own.OffsetMax + max - own.Rect.Max);
    }

    protected override void OnUpdate() => DoFollow();
}
