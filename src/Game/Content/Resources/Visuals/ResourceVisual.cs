using Engine;
using KZRA.Core.MVC;

namespace GameFrameworkV1;

public sealed class ResourceVisual(IResource resource, ResourceVisualConfigSO config) : IResourceVisual
{
    private const string InlineIcon = "<sprite=0>";

    private readonly LocalizedString _displayName = new(config.displayNameKey);

    public IString DisplayName => _displayName;

    public IResourceVisualResolver LegacyVisualResolver { get; } = new LegacyResourceVisualResolver(config);

    public IResourceAmountUI CreateAmountUI_Header()
    {
        NumberString amount = new(resource.Amount, config.CreateNumberFormatter(""));
        return new ResourceAmountUI(amount, config.resourceAmountViewPrefab_Header!, ConstantBool.True, amount.Dispose);
    }

    public IResourceAmountUI CreateAmountUI_CurrentAmount(bool spriteIcon) => CreateAmountUI_CustomAmount(resource.Amount, spriteIcon);

    public IResourceAmountUI CreateAmountUI_CustomAmount(INumber customAmount, bool spriteIcon)
    {
        NumberString amount = Write(customAmount, spriteIcon);
        return Create(amount, ConstantBool.True, spriteIcon, amount);
    }

    public IResourceAmountUI CreateAmountUI_Spendable(INumber spendAmount, bool spriteIcon)
    {
        NumberString amount = Write(spendAmount, spriteIcon);
        NumberCompareBool isEnough = new(resource.Amount, NumberCompareOperatorType.GreaterThanOrEqual, spendAmount);
        return Create(amount, isEnough, spriteIcon, amount, isEnough);
    }

    public IResourceAmountUI CreateAmountUI_WithCapacity(
        INumber customAmount, INumber capacity, NumberCompareOperatorType? compareOp, bool spriteIcon)
    {
        INumberFormatter formatter = config.CreateNumberFormatter("");
        NumberString amount = new(customAmount, formatter), limit = new(capacity, formatter);
        FormattedString text = new(ConstantString.Get((spriteIcon ? "" : InlineIcon) + "{0}/{1}"), amount, limit);
        IBool isValid = compareOp is { } op ? new NumberCompareBool(customAmount, op, capacity) : new BridgeBool(ConstantBool.True);
        return Create(text, isValid, spriteIcon, amount, limit, text, isValid);
    }

    public void Dispose() => _displayName.Dispose();

    private NumberString Write(INumber amount, bool spriteIcon) => new(amount, config.CreateNumberFormatter(spriteIcon ? "" : InlineIcon));

    private ResourceAmountUI Create(IString text, IBool isValid, bool spriteIcon, params IDisposable[] madeForIt)
    {
        ResourceAmountUIView? view = spriteIcon ? config.resourceAmountViewPrefab_SpriteIcon : config.resourceAmountViewPrefab_TmpIcon;
        return new(text, view!, isValid, () =>
        {
            foreach (IDisposable made in madeForIt) made.Dispose();
        });
    }

    private sealed class LegacyResourceVisualResolver(ResourceVisualConfigSO config) : IResourceVisualResolver
    {
        public Sprite? GetResourceIcon() => null;

        public Sheet? GetResourceSpriteAsset() => null;

        public IPresenter GetSpendablePresenter() => new DynamicPresenterWithView(config.resourceSpendableView!);
    }
}
