using KZRA.Core.MVC;
using OstrelExtra.Composition;

namespace DynamicBonuses;

/// <summary>What all bonuses of an endpoint make together.</summary>
public sealed class BonusEndpointView_DisplayTexts : View<BonusEndpoint>
{
    public string? DisplayText => Data?.DisplayConfig.DisplayText;

    public string? CombinedValueText => Data?.DisplayConfig.FormatValue(Data.BonusValueCombiner.GetCombinedBonusValue());

    protected override void Follow(BonusEndpoint data, bool follow) =>
        data.BonusValueCombiner.CombinedValueCSO.Follow(OnValueChanged, follow);

    private void OnValueChanged(ValueCSO changed) => TriggerChangedAll();
}

public sealed class IBonusView : View<IBonus>
{
    public string? BonusDescription => Data?.BonusEndpoint.DisplayConfig.DisplayText;

    public double BonusValue => Data?.GetBonusValue() ?? 0;

    public string BonusValueString => Data?.BonusEndpoint.DisplayConfig.FormatValue(BonusValue) ?? "";

    protected override void Follow(IBonus data, bool follow)
    {
        if (follow) data.BonusValueChangedEvent += OnValueChanged;
        else data.BonusValueChangedEvent -= OnValueChanged;
    }

    private void OnValueChanged(IBonus bonus) => TriggerChangedAll();
}
