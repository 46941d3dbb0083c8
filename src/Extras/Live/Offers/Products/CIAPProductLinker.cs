using Engine;
using KZRA.Core.MVC;
using OstrelExtra.Composition;
using Varrow;

/// <summary>All that belongs to a product stands below it: its price, how it is called, what it brings.</summary>
public sealed class CIAPProductLinker : ComposedSO
{
    public CIAPTargetProduct? TargetProduct => this.GetChild<CIAPTargetProduct>();

    public IEnumerable<CIAPTargetProduct> TargetProducts => this.GetChildren<CIAPTargetProduct>();

    public CIAPTargetOffer? TargetOffer => this.GetChild<CIAPTargetOffer>();

    public CIAPProductVisualConfig? VisualConfig => this.GetChild<CIAPProductVisualConfig>();

    public RewardBundleCSO? RewardBundle => this.GetChild<RewardBundleCSO>();

    public IEnumerable<RewardBundleCSO> RewardBundles => this.GetChildren<RewardBundleCSO>();
}

/// <summary>The offer in which a product is cheaper for a time.</summary>
public sealed class CIAPTargetOffer : ComposedSO
{
    [Needed] public ProductOffer offer = null!;

    public ProductOffer Offer => offer;
}

public sealed class CIAPProductVisualConfig : ValueDictionaryCSO
{
    [LocaleKey] public string displayName = "";

    public string DisplayName => T._(displayName);
}

/// <summary>Products that are shown together.</summary>
public sealed class CIAPContainer : ComposedSO
{
    public List<CIAPProductLinker> products = [];

    public IReadOnlyList<CIAPProductLinker> Products => products;

    protected override IEnumerable<IComposable> GenerateChildren() => products;
}

public sealed class CIAPProductLinkerView : ComposedSOView<CIAPProductLinker>;

public sealed class CIAPProductToBonusView : View<CIAPProductToBonus>
{
    public RewardBundleCSO? RewardBundle => Data?.RewardBundle;

    public CIAPTargetProduct? CiapTargetProduct => Data?.TargetProduct;
}
