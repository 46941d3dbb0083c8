using Engine;

namespace KZRA.Core;

/// <summary>Lays out its rectangle and some of those above it anew when its size or its children change.</summary>
public sealed class RectTransformSizeChangeLayoutRebuild : SceneComponent
{
    /// <summary>How many above it take part.</summary>
    public int rebuildLayers = 1;

    /// <summary>For what settles only after the first layout.</summary>
    public DelayRebuildLayoutModes delayRebuildLayoutMode;

    private int _lastDimensionChangeFrame;

    public void TriggerRebuild()
    {
        UiRect? at = UiRect;
        for (int layer = 0; layer <= rebuildLayers && at != null; layer++, at = at.ParentRect) DoRebuild(at);
    }

    public void DoRebuild(UiRect rt)
    {
        rt.RebuildLayout();
        rt.MarkLayout();
        LayoutRebuildDelayer.Mark(rt, delayRebuildLayoutMode);
    }

    protected override void OnRectSizeChanged()
    {
        // The layout may change the size again.
        if (_lastDimensionChangeFrame == FrameTime.Frame) return;
        _lastDimensionChangeFrame = FrameTime.Frame;
        TriggerRebuild();
    }

    protected override void OnChildrenChanged() => TriggerRebuild();
}
