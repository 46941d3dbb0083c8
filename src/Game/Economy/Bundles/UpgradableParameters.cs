namespace Varrow.Idle;

/// <summary>The usual ones: others can add to the value and multiply it.</summary>
public class UpgradableParameters : LeveledParameters
{
    public UpgradableParameters()
    {
        AddedValue = Sum("AddedValue", BaseValue);
        Multiplier = Product("Multiplier");
        FinalValue = Product("FinalValue", AddedValue, Multiplier, MicroBoosts);
        FinalValueNoRV = Product("FinalValueNoRV", AddedValue, Multiplier, MicroBoosts);
    }

    public SumEvaluator AddedValue { get; }

    public ProductEvaluator Multiplier { get; }

    public override IParameter FinalValue { get; }

    public override IParameter FinalValueNoRV { get; }
}
