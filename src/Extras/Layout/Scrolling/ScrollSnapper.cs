using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>Lets the scroll beside or below it rest on whole pages only.</summary>
public sealed class ScrollSnapper : SceneComponent
{
    /// <summary>Which page a place between two of them goes to.</summary>
    public enum SnapType { Before, After, Nearest }

    /// <summary>A page that rests may be off its place by this part of a page: numbers are not exact.</summary>
    private const float Tolerance = 1e-3f;

    public bool snapping;
    public Axis2D axis = Axis2D.Y;
    public SnapType xSnapType = SnapType.Nearest;
    public SnapType ySnapType = SnapType.Nearest;

    /// <summary>Ways from one end to the other in a second.</summary>
    public Vector2 snapSpeeds = new(5, 5);

    /// <summary>Every child of the content is a page.</summary>
    public bool autoPageCount = true;

    public Vector2Int manualPageCounts = Vector2Int.One;

    private UiScroll? _scroll;
    private Vector2 _lastScrollPos;

    private UiScroll? Scroll => this.AutoGetAndCache(ref _scroll, includeInactive: true);

    /// <summary>How far something rolls on that loses speed.</summary>
    /// <param name="deceleration">What a second leaves of the velocity.</param>
    public static float GetTravelOffset(float velocity, float deceleration) =>
        velocity == 0 || deceleration <= 0 ? 0 : (1 - velocity) / MathF.Log(deceleration);

    /// <summary>Nobody moves the scroll, and it does not roll on by itself.</summary>
    public bool CanSnap() => snapping && Scroll is { IsDragged: false } scroll && (scroll.Position - _lastScrollPos).IsZero();

    public void DoSnap(float dt)
    {
        if (axis.Contains(Axis2D.X)) Snap(0, xSnapType, dt);
        if (axis.Contains(Axis2D.Y)) Snap(1, ySnapType, dt);
    }

    protected override void OnUpdate()
    {
        if (CanSnap()) DoSnap(FrameTime.Step);
        if (Scroll is { } scroll) _lastScrollPos = scroll.Position;
    }

    private void Snap(int side, SnapType type, float dt)
    {
        if (Scroll is not { Content: { } content } scroll) return;
        int last = (autoPageCount ? content.Children.Count : manualPageCounts[side]) - 1;
        if (last < 1 || content.Size[side] <= 0) return;
        Vector2 position = scroll.Position;
        float from = position[side];
        if (scroll.Inertia) from -= GetTravelOffset(scroll.Velocity[side], scroll.Deceleration) / content.Size[side];
        float goal = PageAt(from * last, type) / (float)last, step = snapSpeeds[side] * dt;
        position[side] = MathF.Abs(goal - from) <= step ? goal : from + MathF.CopySign(step, goal - from);
        scroll.Position = position;
    }

    private static int PageAt(float place, SnapType type) => type switch
    {
        SnapType.Before => ToIntType.Floor.ToInt(place + Tolerance),
        SnapType.After => ToIntType.Ceil.ToInt(place - Tolerance),
        _ => ToIntType.Round.ToInt(place),
    };
}
