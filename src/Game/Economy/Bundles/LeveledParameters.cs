namespace Varrow.Idle;

/// <summary>Publishes what an upgradable gives, so that others can act on it.</summary>
/// <remarks>"NoRV" leaves out the boosts of rewarded videos.</remarks>
public abstract class LeveledParameters : Parameters
{
    protected LeveledParameters()
    {
        Level = Number("Level");
        BaseValue = Number("BaseValue");
        MicroBoosts = Product("MicroBoosts");
        CostReducer = Product("CostReducer");
    }

    public IParameter Level { get; }

    /// <summary>What the level alone gives.</summary>
    public IParameter BaseValue { get; }

    public AbstractEvaluator MicroBoosts { get; }

    public IParameter CostReducer { get; }

    public abstract IParameter FinalValue { get; }

    public abstract IParameter FinalValueNoRV { get; }
}
