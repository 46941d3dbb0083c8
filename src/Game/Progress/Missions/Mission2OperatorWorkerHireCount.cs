using Brackwen.ForestWorkerFeature;

/// <summary>Asks for people who work in the forest.</summary>
public sealed class Mission2OperatorWorkerHireCount : AMission2MirroringOperator
{
    public List<ForestWorker2Group> workerGroups = [];

    public override double GetCurrentValue() => workerGroups.Sum(static group => group.HiredCount);

    protected override void Listen()
    {
        foreach (ForestWorker2Group group in workerGroups) Listen(group.OnHireCountChanged, UpdateValueAsTargetValue);
    }
}
