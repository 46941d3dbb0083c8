namespace Varrow.Idle;

/// <summary>What acts on all machines in the hall.</summary>
public sealed class IndoorParameters : Parameters
{
    public IndoorParameters()
    {
        MachineLineIncome_1 = Sum("MachineLineIncome_1");
        MachineLineIncome_2 = Sum("MachineLineIncome_2");
        MachineLineIncome_3 = Sum("MachineLineIncome_3");
        MachineUpgradeCostReducer = Sum("MachineUpgradeCostReducer");
        MachineProcessMult = Product("MachineProcessMult");
        Add(new AverageEvaluator("MachineLinesGainPerLog"));
    }

    public IParameter MachineLineIncome_1 { get; }

    public IParameter MachineLineIncome_2 { get; }

    public IParameter MachineLineIncome_3 { get; }

    /// <summary>The part of the price that is waived.</summary>
    public IParameter MachineUpgradeCostReducer { get; }

    public IParameter MachineProcessMult { get; }
}
