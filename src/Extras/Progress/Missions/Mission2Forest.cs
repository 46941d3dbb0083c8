using Brackwen.ForestFeature;
using Engine;

/// <summary>Asks for a forest to be open.</summary>
public sealed class Mission2OperatorForest : AMission2MirroringOperator
{
    [Needed] public Forest2 forest = null!;

    public Forest2 Forest => forest;

    public override double GetCurrentValue() => forest.IsActive ? 1 : 0;

    protected override void Listen() => Listen(forest.OnUnlockChanged, UpdateValueAsTargetValue);
}

public sealed class Mission2DescriptorForest : AMission2TypedDescriptor<Mission2OperatorForest>
{
    protected override string? Describe(Mission2OperatorForest counted, double target) => Say("Mission/Purchase X", counted.Forest.DisplayName);
}
