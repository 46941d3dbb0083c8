namespace Varrow.Idle;

/// <summary>The value does not rise beyond a limit.</summary>
public sealed class CappedUpgradableParameters : LeveledParameters
{
    public double max = 30;

    private readonly Parameter _max;

    public CappedUpgradableParameters()
    {
        _max = Number("Max", max);
        FinalValue = Add(new MinEvaluator("FinalValue"), Product("FinalValueUnCapped", BaseValue, MicroBoosts), _max);
        FinalValueNoRV = Product("FinalValueNoRV", BaseValue, MicroBoosts);
    }

    public override IParameter FinalValue { get; }

    /// <summary>The value without the limit.</summary>
    public override IParameter FinalValueNoRV { get; }

    protected override void Setup()
    {
        base.Setup();
        _max.Value = max;
    }
}
