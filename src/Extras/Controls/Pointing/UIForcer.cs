using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>Leaves the player only one thing to press: four blockers cover the screen around it.</summary>
public sealed class UIForcer : SceneComponent
{
    /// <summary>Holds the blockers; active while they are needed.</summary>
    [Needed] public Transform blockerRoot = null!;

    // Each covers the screen from its own place outwards.
    [Needed] public Transform blockerTop = null!;
    [Needed] public Transform blockerLeft = null!;
    [Needed] public Transform blockerRight = null!;
    [Needed] public Transform blockerBottom = null!;

    /// <summary>Follows a target that moves.</summary>
    public bool autoUpdate = true;

    public UiRect? CurrentTarget { get; private set; }

    public bool IsActive => blockerRoot.Object.Active;

    public void Show(UiRect target)
    {
        CurrentTarget = target;
        blockerRoot.Object.Active = true;
        UpdateForcerArea(target);
    }

    public void Hide()
    {
        CurrentTarget = null;
        blockerRoot.Object.Active = false;
    }

    public void UpdateForcerArea()
    {
        if (CurrentTarget.Exists()) UpdateForcerArea(CurrentTarget);
    }

    public void UpdateForcerArea(UiRect rectangle)
    {
        Vector3 low = blockerRoot.PointFromWorld(rectangle.PointToWorld(rectangle.Rect.Min));
        Vector3 high = blockerRoot.PointFromWorld(rectangle.PointToWorld(rectangle.Rect.Max));
        Move(blockerTop, Axis.Y, high.Y);
        Move(blockerBottom, Axis.Y, low.Y);
        Move(blockerLeft, Axis.X, low.X);
        Move(blockerRight, Axis.X, high.X);
    }

    protected override void OnUpdate()
    {
        if (!IsActive) return;
        // Without its target nothing could be pressed any more.
        if (!CurrentTarget.Exists()) Hide();
        else if (autoUpdate) UpdateForcerArea(CurrentTarget);
    }

    private static void Move(Transform blocker, Axis axis, float place) => blocker.LocalPosition = blocker.LocalPosition.Set(axis, place);
}
