using Engine;

namespace Varrow;

/// <summary>Tells when something enters or leaves the area above it that carries a tag.</summary>
public sealed class RectContainingCheck : SceneComponent
{
    public string parentRectTag = nameof(RectContainingCheck);
    [Needed] public UiRect childRect = null!;

    /// <summary>All of it has to be inside; otherwise its own point.</summary>
    public bool checkFullChildRect;

    public DesignerEvent? onInside, onOutside;

    private UiRect? _area;
    private bool _isInside;

    public static bool Contains(UiRect area, UiRect thing)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        thing.WorldCorners(corners);
        foreach (Vector3 corner in corners)
            if (!Contains(area, corner)) return false;
        return true;
    }

    protected override void OnEnabled()
    {
        _area = null;
        for (Transform? at = Transform.Parent; at != null && _area == null; at = at.Parent)
            if (at.Object.GetAll<Tag>().Any(tag => tag.tag == parentRectTag)) _area = at as UiRect;
        if (_area != null) Tell(IsInside());
    }

    protected override void OnUpdate()
    {
        if (_area != null && IsInside() != _isInside) Tell(!_isInside);
    }

    private static bool Contains(UiRect area, Vector3 worldPoint)
    {
        const float tolerance = 0.01f;
        Vector3 point = area.PointFromWorld(worldPoint);
        Rect rect = area.Rect;
        return point.X >= rect.XMin - tolerance && point.X <= rect.XMax + tolerance
            && point.Y >= rect.YMin - tolerance && point.Y <= rect.YMax + tolerance;
    }

    private bool IsInside() => checkFullChildRect ? Contains(_area!, childRect) : Contains(_area!, childRect.Position);

    private void Tell(bool isInside)
    {
        _isInside = isInside;
        (isInside ? onInside : onOutside)?.Invoke();
    }
}
