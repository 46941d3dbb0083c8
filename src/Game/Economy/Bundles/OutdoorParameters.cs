namespace Varrow.Idle;

/// <summary>What managers do for the forest.</summary>
public sealed class OutdoorParameters : Parameters
{
    public OutdoorParameters()
    {
        SupervisorTreeGrowReduction = Product("SupervisorTreeGrowReduction");
        SupervisorTreeGrowDurationMult =
            Add(new SubtractEvaluator("SupervisorTreeGrowDurationMult", Constant("_One_", 1), SupervisorTreeGrowReduction));
        SupervisorLogValueMult = Product("SupervisorLogValueMult");
    }

    /// <summary>1 while nothing contributes, as every product.</summary>
    public IParameter SupervisorTreeGrowReduction { get; }

    /// <summary>0 while no manager contributes.</summary>
    public IParameter SupervisorTreeGrowDurationMult { get; }

    public IParameter SupervisorLogValueMult { get; }
}
