namespace Varrow.Idle;

/// <summary>The value is how long something takes, which others can speed up.</summary>
public sealed class DurationLimitParameters : LeveledParameters
{
    /// <summary>The shortest duration, however many things speed it up.</summary>
    public double min;

    private readonly Parameter _min;

    public DurationLimitParameters()
    {
        _min = Number("Min");
        IParameter value = Product("Value", BaseValue, MicroBoosts);
        FinalValue = Add(new MaxEvaluator("FinalValue"), _min, Add(new DivEvaluator("VV", value, Product("SpeedUp"))));
        FinalValueNoRV = Add(new MaxEvaluator("FinalValueNoRV"), _min, value);
    }

    public override IParameter FinalValue { get; }

    public override IParameter FinalValueNoRV { get; }

    protected override void Setup()
    {
        base.Setup();
        _min.Value = min;
    }
}
