using Engine;
using KZRA.Core.MVC;
using Varrow;

namespace GenericOffers;

/// <summary>The colours and words of a great sale, in which several offers take part.</summary>
public sealed class GenericOfferBehavior_BlackFriday_VisualConfig : GenericOfferBehavior
{
    private const string SaleName = "BLACK FRIDAY";

    /// <summary>{0} is the <see cref="offerIndex"/>.</summary>
    [LocaleKey] public string popUpDisplayNameKey = "";

    /// <summary>{0} is the sale, {1} the <see cref="offerIndex"/>.</summary>
    [LocaleKey] public string bannerDisplayNameKey = "";

    /// <summary>What is special about it, such as "2x".</summary>
    public string bonusString = "";

    /// <summary>Tells it from the others of the sale.</summary>
    public string offerIndex = "";

    public Sprite? iconImg, tagImg, decorator1Img;
    public TextStyle? bannerTitleStyle;
    public Color bannerColor = Color.White, headerColor = Color.White, bgColor1 = Color.White, bgColor2 = Color.White, rewardBGColor = Color.White,
        purchasedAmountBGColor = Color.White;
    public Vector2 gridLayout1CellSize, gridLayout1Spacing, decorator1DeltaSize, characterPortraitDeltaSize, characterBannerPosition;

    public string PopUpDisplayName => string.Format(T._(popUpDisplayNameKey), offerIndex);

    public string BannerDisplayName => string.Format(T._(bannerDisplayNameKey), SaleName, offerIndex);

    public TwoTone Background => new(bgColor1, bgColor2);
}

/// <summary>Shows more than one bundle. Whoever sells the product gives all of them.</summary>
public sealed class GenericOfferBehavior_RewardBundleGroup : GenericOfferBehavior
{
    public List<RewardBundleCSO> rewardBundles = [];

    public IReadOnlyList<RewardBundleCSO> RewardBundles => rewardBundles;
}

/// <summary>An offer that has a look of its own. Views of its behaviours show the rest.</summary>
public sealed class IGenericOfferView : OfferView<GenericOffer>
{
    public GenericOfferVisualConfig? VisualConfig => Data?.visualConfig;
}

public sealed class GenericOfferBehavior_BlackFriday_VisualConfigView : View<GenericOfferBehavior_BlackFriday_VisualConfig>;

public sealed class GenericOfferBehavior_RewardBundleGroupView : View<GenericOfferBehavior_RewardBundleGroup>
{
    public IReadOnlyList<RewardBundleCSO>? RewardBundles => Data?.RewardBundles;
}
