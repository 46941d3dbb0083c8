using Engine;

namespace KZRA.Core;

/// <summary>Scales one rectangle so that it fits another when asked to.</summary>
public sealed class RectTransformScaleFitter : SceneComponent
{
    public bool fitOnEnable;
    public RectScaleFitModes scaleMode;
    [Needed] public UiRect container = null!;
    [Needed] public UiRect scaleTarget = null!;

    public void DoScaleToFit() => scaleTarget.LocalScale = scaleMode.CalculateScale(container, scaleTarget);

    public void RequestFit() => DoScaleToFit();

    protected override void OnEnabled()
    {
        if (fitOnEnable) DoScaleToFit();
    }
}
