/*
 * Lends AFader the opacity of a UiGroup; without a group GetAlpha gives null, and Begin then plays
 * no tween.
 */
using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>Fades a part of the interface.</summary>
public sealed class CanvasGroupFader : AFader
{
    public UiGroup? targetCanvasGroup;

    private UiGroup? Group => targetCanvasGroup = targetCanvasGroup.OrNull() ?? Get<UiGroup>();

    protected override float? GetAlpha() => Group?.Opacity;

    protected override void SetAlpha(float alpha) => Group?.Opacity = alpha;
}
