using Engine;

namespace Pellmark.Variant;

/// <summary>A sprite that is another one in each look, such as money.</summary>
public sealed class VariantSprite : Sprite
{
    /// <summary>Under it the look says which.</summary>
    public string key = "";

    public VariantSprite() => Size = new(100, 100);

    public override Sprite Shown => VariantManager.Get<Sprite>(key) ?? this;

    public override Picture? Picture => null;
}
