using Engine;

namespace KZRA.Core;

public static partial class TransformExtensions
{
    public static Vector3 GetWorldCenter(this UiRect rt) => rt.PointToWorld(rt.Rect.Center);

    /// <summary>The box along the world's axes around the rectangle.</summary>
    public static Box GetWorldBounds(this UiRect rt) => new Box(rt.Rect.Center, rt.Rect.Size / 2).Mapped(rt.ToWorld);

    /// <summary>In pixels; empty for what stands in the world or on no canvas.</summary>
    public static Rect GetScreenRect(this UiRect rt) => rt.Canvas is null or { Mode: CanvasMode.World }
        ? default
        : Rect.Between(rt.PointToScreen(rt.Rect.Min), rt.PointToScreen(rt.Rect.Max));

    // These answer the rectangle, so that they can follow each other.

    public static UiRect SetFullParentAnchor(this UiRect rt)
    {
        rt.SetAnchors(Vector2.Zero, Vector2.One);
        return rt;
    }

    /// <summary>Covers the parent.</summary>
    public static UiRect SetStretchToParent(this UiRect rt)
    {
        rt.SetFullParentAnchor().SetOffsets(Vector2.Zero, Vector2.Zero);
        return rt;
    }

    /// <summary>Covers the parent, with the pivot in the middle.</summary>
    public static UiRect SetFullParent(this UiRect rt) => rt.SetStretchToParent().SetPivot(0.5f, 0.5f);

    public static UiRect SetPivot(this UiRect rt, float x, float y)
    {
        rt.Pivot = new(x, y);
        return rt;
    }
}
