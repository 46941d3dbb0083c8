using Engine;
using KZRA.Core;

namespace OstrelExtra.MonoAnim;

/// <summary>Fades a picture or a text of the interface.</summary>
public sealed class Fader : AFader
{
    public UiGraphic? targetGraphic;

    private UiGraphic? Graphic => targetGraphic = targetGraphic.OrNull() ?? Get<UiGraphic>();

    protected override float? GetAlpha() => Graphic?.Color.A;

    protected override void SetAlpha(float alpha) => Graphic?.SetAlpha(alpha);
}
