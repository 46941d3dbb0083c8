namespace Varrow.Idle;

/// <summary>A manager can give two values.</summary>
public class SupervisorParameters : UpgradableParameters
{
    public SupervisorParameters()
    {
        BaseValue_2 = Number("BaseValue_2");
        AddedValue_2 = Sum("AddedValue_2", BaseValue_2);
        FinalValue_2 = Product("FinalValue_2", AddedValue_2, Multiplier, MicroBoosts);
        FinalValueNoRV_2 = Product("FinalValueNoRV_2", AddedValue_2, Multiplier, MicroBoosts);
    }

    public IParameter BaseValue_2 { get; }

    public SumEvaluator AddedValue_2 { get; }

    public IParameter FinalValue_2 { get; }

    public IParameter FinalValueNoRV_2 { get; }
}
