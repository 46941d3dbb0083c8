using KZRA.Core.MVC;

namespace DynamicBonuses;

/// <summary>What all bonuses of an endpoint make together.</summary>
public sealed class BonusEndpointView_DisplayTexts : View<BonusEndpoint>
{
    public string? DisplayText => Data?.DisplayConfig.DisplayText;

    public string? CombinedValueText => Data?.DisplayConfig.FormatValue(Data.BonusValueCombiner.GetCombinedBonusValue());

    protected override void Follow(BonusEndpoint data) => Listen(data.BonusValueCombiner.CombinedValueCSO, TriggerChangedAll);
}
