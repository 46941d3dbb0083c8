using Engine;

namespace Varrow;

/// <summary>Lays out a rectangle, or those around it, when told to.</summary>
public sealed class LayoutRebuild : SceneComponent
{
    [Needed] public UiRect target = null!;

    // One of these takes the place of the target itself.

    public bool refreshParent;
    public bool refreshGrandParent;

    public void Rebuild()
    {
        UiRect? parent = target.ParentRect;
        if (refreshGrandParent) parent?.ParentRect?.RebuildLayout();
        if (refreshParent) parent?.RebuildLayout();
        if (!refreshParent && !refreshGrandParent) target.RebuildLayout();
    }

    // Inactive objects can't wait.

    public void RebuildOnEndFrame()
    {
        if (this.WaitForEndOfFrame(Rebuild) == null) Rebuild();
    }

    /// <summary>When the next frame has done its own layout.</summary>
    public void RebuildNextFrame()
    {
        if (this.WaitForFrames(2, Rebuild) == null) Rebuild();
    }
}
