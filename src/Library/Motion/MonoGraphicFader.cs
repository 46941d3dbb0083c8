using Engine;
using KZRA.Core;

namespace OstrelExtra.MonoAnim;

/// <summary>Fades a picture or a text: the first one here or below.</summary>
public sealed class MonoGraphicFader : AMonoTweenAnim<GraphicFadeConfig>
{
    private UiGraphic? _grph;
    private float _prevAlpha;

    private UiGraphic? Graphic => this.AutoGetAndCache(ref _grph, includeInactive: true);

    protected override void DoRun()
    {
        if (Graphic is not { } graphic) return;
        _prevAlpha = graphic.Color.A;
        Tween<float> fade = graphic.TweenOpacity(AnimConfig.targetAlpha, Duration);
        if (AnimConfig.useFrom) fade.From(AnimConfig.fromAlpha);
        SetupTween(fade, AnimConfig.useFrom);
    }

    protected override void DoRevert()
    {
        base.DoRevert();
        Graphic?.SetAlpha(_prevAlpha);
    }
}

public class GraphicFadeConfig : ConfigAnimWithFrom
{
    public float fromAlpha;
    public float targetAlpha = 1;
}
