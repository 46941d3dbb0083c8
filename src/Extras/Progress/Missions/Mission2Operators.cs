using Engine;
using GameFrameworkV1;
using Varrow.Idle;

/// <summary>Asks for an amount of money, or for what the factory earns in some seconds.</summary>
public sealed class Mission2OperatorCash : Mission2OperatorDefault
{
    public enum Type { FixedAmount = 0, TimeTravel = 1 }

    public Type type;

    public override double TargetValue => type == Type.TimeTravel ? World.GetTimeTravelValue(base.TargetValue) : base.TargetValue;
}

/// <summary>Counts what the player gains or spends of something.</summary>
public sealed class Mission2OperatorIResource : Mission2OperatorDefault
{
    public enum ResourceOperatorType { Earn = 0, Spend = 1 }

    [Needed] public IResource resource = null!;
    public ResourceOperatorType resourceOperatorType;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(resource.OnAmountChanged, OnAmountChanged);
    }

    private void OnAmountChanged(IResource changed, double change)
    {
        double counted = resourceOperatorType == ResourceOperatorType.Earn ? change : -change;
        if (counted > 0) IncrementValue(counted);
    }
}
