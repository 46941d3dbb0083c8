using Engine;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;
using OstrelExtra;
using Qxv.AssetManager;

namespace GameFrameworkV1;

public sealed class ResourceVisual(IResource resource, ResourceVisualConfigSO config) : IResourceVisual
{
    /// <summary>The first picture of the label's sheet.</summary>
    private const string InlineIcon = "<sprite=0>";

    private readonly LocalizedString _displayName = new(config.displayNameKey);

    public IString DisplayName => _displayName;

    public ISupplySelector<Sprite> Supply_Icon { get; } = Choose(config.supply_Icon, config.assetSelector_Icon);

    public ISupplySelector<Sheet> Supply_Icon_Tmp { get; } = Choose(config.supply_Icon_Tmp, config.assetSelector_Icon_Tmp);

    public ISupplySelector<Sprite> Supply_BigIcon { get; } = Choose(config.supply_BigIcon, config.assetSelector_BigIcon);

    public IResourceVisualResolver LegacyVisualResolver { get; } = new LegacyResourceVisualResolver(config);

    public IResourceAmountUI CreateAmountUI_Header()
    {
        NumberString amount = Write(resource.Amount, "");
        return Create(config.supply_Icon, config.assetSelector_Icon, config.resourceAmountViewPrefab_Header, amount, ConstantBool.True,
            amount);
    }

    public IResourceAmountUI CreateAmountUI_CurrentAmount(bool spriteIcon) => CreateAmountUI_CustomAmount(resource.Amount, spriteIcon);

    public IResourceAmountUI CreateAmountUI_CustomAmount(INumber customAmount, bool spriteIcon)
    {
        NumberString amount = Write(customAmount, Prefix(spriteIcon));
        return Create(spriteIcon, amount, ConstantBool.True, amount);
    }

    public IResourceAmountUI CreateAmountUI_Spendable(INumber spendAmount, bool spriteIcon)
    {
        NumberString amount = Write(spendAmount, Prefix(spriteIcon));
        NumberCompareBool isEnough = new(resource.Amount, ComparisonOperator.GEqual, spendAmount);
        return Create(spriteIcon, amount, isEnough, amount, isEnough);
    }

    public IResourceAmountUI CreateAmountUI_WithCapacity(
        INumber customAmount, INumber capacity, ComparisonOperator? compareOp, bool spriteIcon)
    {
        NumberString amount = Write(customAmount, ""), limit = Write(capacity, "");
        FormattedString text = new(ConstantString.Get(Prefix(spriteIcon) + "{0}/{1}"), amount, limit);
        IBool isValid = compareOp is { } op ? new NumberCompareBool(customAmount, op, capacity) : ConstantBool.True;
        return Create(spriteIcon, text, isValid, amount, limit, text, isValid);
    }

    public void Dispose() => _displayName.Dispose();

    private static ISupplySelector<T> Choose<T>(SupplySelector<T> supply, AssetSelector library) where T : class =>
        supply.HasSelection ? supply : new SupplySelectorAdapter_ForAssetSelector<T>(library);

    private static string Prefix(bool spriteIcon) => spriteIcon ? "" : InlineIcon;

    private NumberString Write(INumber amount, string prefix) => new(amount, config.CreateNumberFormatter(prefix));

    private ResourceAmountUI Create(bool spriteIcon, IString text, IBool isValid, params IDisposable[] madeForIt) => Create(
        config.supply_BigIcon,
        config.assetSelector_BigIcon,
        spriteIcon ? config.resourceAmountViewPrefab_SpriteIcon : config.resourceAmountViewPrefab_TmpIcon,
        text,
        isValid,
        madeForIt);

    private ResourceAmountUI Create(
        SupplySelector<Sprite> supply, AssetSelector library, ResourceAmountUIView? view, IString text, IBool isValid,
        params IDisposable[] madeForIt) =>
        new(
            config.supply_Icon_Tmp.HasSelection ? config.supply_Icon_Tmp : null,
            AssetSelector.UseValue<Sheet>(config.assetSelector_Icon_Tmp),
            supply.HasSelection ? supply : null,
            AssetSelector.UseValue<Sprite>(library),
            text,
            view,
            isValid,
            () =>
            {
                foreach (IDisposable made in madeForIt) made.Dispose();
            });

    private sealed class LegacyResourceVisualResolver(ResourceVisualConfigSO config) : IResourceVisualResolver
    {
        public Sprite? GetResourceIcon() => AssetSelector.UseValue<Sprite>(config.assetSelector_Icon);

        public Sheet? GetResourceSpriteAsset() => AssetSelector.UseValue<Sheet>(config.assetSelector_Icon_Tmp);

        public IPresenter? GetSpendablePresenter() =>
            config.resourceSpendableView.Exists() ? new DynamicPresenterWithView(config.resourceSpendableView) : null;
    }
}
