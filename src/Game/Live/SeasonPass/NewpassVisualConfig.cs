using Engine;
using Pellmark.Variant;
using Qxv.AssetManager;
using Varrow;

/// <summary>What a season pass is called, and how it looks.</summary>
public sealed class NewpassVisualConfig : ValueDictionaryCSO
{
    [LocaleKey] public string displayNameKey = "", premiumPassNameKey = "", desc = "", passPointNameKey = "";

    /// <summary>What there is to know before one buys it, line by line.</summary>
    [LocaleKey] public string noticeHeaderKey = "";
    [LocaleKey] public List<string> noticeKeys = [];
    public string noticeTextLinePrefix = " - ";

    /// <summary>Left out, they are called after the pass.</summary>
    [LocaleKey] public string offer1NameKey = "", offer2NameKey = "";

    public AssetSelector passPointIcon = new();

    /// <summary>The icon of its button beside the world.</summary>
    public AssetSelector mainButtonIcon = new();

    /// <summary>For the buttons of its offers.</summary>
    public AssetSelector offerButtonIconSelector = new();

    /// <summary>The pass's colours and pictures, under the names that begin with <c>UI__Newpass__</c>.</summary>
    public VariantConfig? variantConfig;

    /// <summary>Opens in place of the usual popup.</summary>
    public NamedType<Popup>? overrideMainPopupType;

    /// <summary>Something of its own that popups show, too.</summary>
    public ANewpassView? popupSupportObject;

    public string DisplayName => T._(displayNameKey);

    /// <summary>The name without line breaks.</summary>
    public string ShortName => DisplayName.Replace('\n', ' ');

    public string PremiumPassName => T._(premiumPassNameKey);

    public string Desc => T._(desc);

    public string NoticeHeaderText => T._(noticeHeaderKey);

    public string NoticeTextParagraph => string.Join('\n', noticeKeys.Select(key => noticeTextLinePrefix + T._(key)));

    public string PassPointName => T._(passPointNameKey);

    public string Offer1Name => offer1NameKey.Length > 0 ? T._(offer1NameKey) : string.Format(T._("Shop/X Special Offer"), ShortName);

    public string Offer2Name => offer2NameKey.Length > 0 ? T._(offer2NameKey) : string.Format(T._("Shop/X Ultimate Offer"), ShortName);

    public Sprite? PassPointIcon => AssetSelector.UseValue<Sprite>(passPointIcon);

    public Sprite? MainButtonIcon => AssetSelector.UseValue<Sprite>(mainButtonIcon);

    public Sprite? OfferButtonIcon => AssetSelector.UseValue<Sprite>(offerButtonIconSelector);

    public VariantConfig? VariantConfig => variantConfig;

    /// <summary>One of its entries: stands beside the world in place of the usual button.</summary>
    public ANewpassView? MainButtonOverridePrefab => GetObjectComponent<ANewpassView>(nameof(MainButtonOverridePrefab));
}
