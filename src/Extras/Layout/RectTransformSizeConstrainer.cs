using Engine;
using OstrelExtra;

namespace KZRA.Core;

/// <summary>Gives another rectangle the size of its own, and some more.</summary>
public sealed class RectTransformSizeConstrainer : SceneComponent
{
    [Needed] public UiRect target = null!;

    /// <summary>How much larger the other one is.</summary>
    public Vector2 padding;

    public Axis2D axis = Axis2D.X | Axis2D.Y;

    /// <summary>When the other one is laid out again, besides at once.</summary>
    public DelayRebuildLayoutModes delayRebuildLayoutMode;

    public void DoConstraint()
    {
        Vector2 wanted = target.Size;
        axis.TransferValue(UiRect!.Size + padding, ref wanted);
        if ((wanted - target.Size).IsZero()) return;
        target.SizeDelta += wanted - target.Size;
        target.MarkLayout();
        LayoutRebuildDelayer.Mark(target, delayRebuildLayoutMode);
    }

    public void ForceConstraint() => DoConstraint();

    protected override void OnRectSizeChanged() => DoConstraint();
}
