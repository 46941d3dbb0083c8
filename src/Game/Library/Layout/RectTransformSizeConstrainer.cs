using Engine;
using OstrelExtra;

namespace KZRA.Core;

/// <summary>Gives another rectangle the size of its own, and some more.</summary>
public sealed class RectTransformSizeConstrainer : SceneComponent
{
    /// <summary>When the other one is laid out again, besides at once.</summary>
    [Flags]
    public enum DelayRebuildLayoutModes { EndFrame = 1, NextFrame = 2 }

    public UiRect? target;

    /// <summary>How much larger the other one is.</summary>
    public Vector2 padding;

    public Axis2D axis = Axis2D.X | Axis2D.Y;
    public DelayRebuildLayoutModes delayRebuildLayoutMode;

    public void DoConstraint()
    {
        Vector2 wanted = target!.Size;
        axis.TransferValue(UiRect!.Size + padding, ref wanted);
        if ((wanted - target.Size).IsZero()) return;
        target.SizeDelta += wanted - target.Size;
        target.MarkLayout();
        if ((delayRebuildLayoutMode & DelayRebuildLayoutModes.EndFrame) != 0) LayoutRebuildDelayer.MarkForEndFrame(target);
        if ((delayRebuildLayoutMode & DelayRebuildLayoutModes.NextFrame) != 0) LayoutRebuildDelayer.MarkForNextFrame(target);
    }

    public void ForceConstraint() => DoConstraint();

    protected override void OnRectSizeChanged() => DoConstraint();
}
