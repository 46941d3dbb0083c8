using Engine;

namespace KZRA.Core;

/// <summary>Scales one rectangle so that it fits another when asked to.</summary>
public sealed class RectTransformScaleFitter : SceneComponent
{
    public bool fitOnEnable;
    public RectScaleFitModes scaleMode;
    public UiRect? container;
    public UiRect? scaleTarget;

    public void DoScaleToFit() => scaleTarget!.LocalScale = scaleMode.CalculateScale(container!, scaleTarget);

    public void RequestFit() => DoScaleToFit();

    protected override void OnEnabled()
    {
        if (fitOnEnable) DoScaleToFit();
    }
}
