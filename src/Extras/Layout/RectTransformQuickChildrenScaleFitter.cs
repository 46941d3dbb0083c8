/*
 * Sets the scale of the children by the fit mode against this rectangle, on enabling and whenever
 * its size or its children change.
 */
using Engine;

namespace KZRA.Core;

/// <summary>Scales every child so that it fits this rectangle.</summary>
public sealed class RectTransformQuickChildrenScaleFitter : SceneComponent
{
    public RectScaleFitModes scaleMode;

    public void DoScaleAll()
    {
        // A child that is no UiRect keeps its scale.
        for (int i = 0; i < Transform.Children.Count; i++)
            if (Transform.Children[i] is UiRect child) child.LocalScale = scaleMode.CalculateScale(UiRect!, child);
    }

    public void RequestFit() => DoScaleAll();

    protected override void OnEnabled() => DoScaleAll();

    protected override void OnRectSizeChanged() => DoScaleAll();

    protected override void OnChildrenChanged() => DoScaleAll();
}
