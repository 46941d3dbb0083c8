using Engine;
using Pellmark.Variant;
using Qxv.AssetManager;
using Varrow;

/// <summary>What a season pass is called, and how it looks.</summary>
public sealed class NewpassVisualConfig : ValueDictionaryCSO
{
    [LocaleKey] public string displayNameKey = "", premiumPassNameKey = "", desc = "", passPointNameKey = "";

    public AssetSelector passPointIcon = new();

    /// <summary>Its colours and pictures, under the names that begin with <c>UI__Newpass__</c>.</summary>
    public VariantConfig? variantConfig;

    public string DisplayName => T._(displayNameKey);

    /// <summary>In one line.</summary>
    public string ShortName => DisplayName.Replace('\n', ' ');

    public string PremiumPassName => T._(premiumPassNameKey);

    public string Desc => T._(desc);

    public string PassPointName => T._(passPointNameKey);

    public Sprite? PassPointIcon => AssetSelector.UseValue<Sprite>(passPointIcon);

    public VariantConfig? VariantConfig => variantConfig;
}
