using Engine;
using OstrelExtra;

namespace KZRA.Core;

/// <summary>
/// Puts a small panel where its object is, and moves what it holds back into the area that a <see cref="LocalInfoPanelRoot"/>
/// above names.
/// </summary>
public sealed class LocalInfoPanelAutoPosition : SceneComponent, IUpdatee
{
    /// <summary>It rests after so many updates in which nothing had to move, but not before so many seconds.</summary>
    private const int CalmUpdates = 5;
    private const double SettleSeconds = 0.5;

    [Needed] public Transform positionRoot = null!;
    public bool fitInNearestViewport = true;

    /// <summary>What has to fit.</summary>
    public UiRect? mainContentRoot;

    /// <summary>Laid out anew until the panel rests, with so many layers below them.</summary>
    public UiRect[] layoutRebuildTargets = [];
    public int layoutRebuildTargetsDepth = 1;

    private LocalInfoPanelRoot? _root;
    private int _calm;
    private double _start;

    public Vector3 CalculateDataWorldPosition() => Transform.Position;

    /// <summary>Fits it again, after its content has changed.</summary>
    public void ManualForceUpdate() => Updater.Register(this);

    public void Resize()
    {
        foreach (UiRect target in layoutRebuildTargets) DeepLayoutRebuild(target, layoutRebuildTargetsDepth);
        if (FrameTime.Seconds <= _start || !mainContentRoot.Exists() || mainContentRoot.Size.IsZero()) return;
        if (this.AutoGetParentAndCache(ref _root)?.Viewport is not { } viewport) return;
        Rect room = viewport.Rect, content = mainContentRoot.Rect.Mapped(viewport.FromWorld * mainContentRoot.ToWorld);
        Vector2 way = new(
            WayInto(room.XMin, room.XMax, content.XMin, content.XMax),
            WayInto(room.YMin, room.YMax, content.YMin, content.YMax));
        if (way.LengthSquared > 0.01f)
        {
            _calm = 0;
            mainContentRoot.Position += viewport.VectorToWorld(way);
        }
        else if (++_calm >= CalmUpdates && FrameTime.Seconds >= _start + SettleSeconds)
        {
            Updater.Unregister(this);
        }
    }

    public void DeepLayoutRebuild(UiRect rectangle, int layer)
    {
        rectangle.MarkLayout();
        if (layer < 1) return;
        foreach (Transform child in rectangle.Children)
            if (child is UiRect rect) DeepLayoutRebuild(rect, layer - 1);
    }

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime) => Resize();

    protected override void OnEnabled()
    {
        _root = null;
        _calm = 0;
        _start = FrameTime.Seconds;
        positionRoot.Position = CalculateDataWorldPosition();
        positionRoot.LocalPosition = positionRoot.LocalPosition.Set(Axis.Z, 0);
        if (fitInNearestViewport) Updater.Register(this);
    }

    protected override void OnDisabled() => Updater.Unregister(this);

    /// <summary>The shortest way that brings a stretch into another; one that is too long comes to its middle.</summary>
    private static float WayInto(float min, float max, float from, float to) =>
        to - from > max - min ? (min + max - from - to) / 2 : MathF.Max(0, min - from) + MathF.Min(0, max - to);
}
