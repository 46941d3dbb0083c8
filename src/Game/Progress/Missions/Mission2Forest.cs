using Brackwen.ForestFeature;
using Brackwen.ForestWorkerFeature;
using Engine;

/// <summary>Is done when a forest is open.</summary>
public sealed class Mission2OperatorForest : AMission2MirroringOperator
{
    [Needed] public Forest2 forest = null!;

    public Forest2 Forest => forest;

    public override double GetCurrentValue() => forest.IsActive ? 1 : 0;

    protected override void Listen() => Listen(forest.OnUnlockChanged, UpdateValueAsTargetValue);
}

/// <summary>Asks for people who work in the forest.</summary>
public sealed class Mission2OperatorWorkerHireCount : AMission2MirroringOperator
{
    public List<ForestWorker2Group> workerGroups = [];

    public override bool IsLostOnPrestige => true;

    public override double GetCurrentValue() => workerGroups.Sum(static group => group.HiredCount);

    protected override void Listen()
    {
        foreach (ForestWorker2Group group in workerGroups) Listen(group.OnHireCountChanged, UpdateValueAsTargetValue);
    }
}

public sealed class Mission2DescriptorForest : AMission2TypedDescriptor<Mission2OperatorForest>
{
    protected override string? Describe(Mission2OperatorForest counted, double target) => Say("Mission/Purchase X", counted.Forest.DisplayName);
}
