/*
 * Lends AFader the alpha of a SceneSprite's colour.
 */
using Engine;
using KZRA.Core;

namespace OstrelExtra.MonoAnim;

/// <summary>Fades a picture in the world.</summary>
public sealed class SpriteFader : AFader
{
    public SceneSprite? targetSprite;

    /// <summary>
    /// The sprite found is stored in targetSprite, so later calls reuse it.
    /// </summary>
    private SceneSprite? Sprite => targetSprite = targetSprite.OrNull() ?? Get<SceneSprite>();

    protected override float? GetAlpha() => Sprite?.Color.A;

    protected override void SetAlpha(float alpha) => Sprite?.SetAlpha(alpha);
}
