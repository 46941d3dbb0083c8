namespace GameFrameworkV1;

/// <summary>A flag with a text for the player: what is still missing.</summary>
public interface ICondition
{
    IBool IsMet { get; }
    IString ConditionString { get; }
}

public sealed class ConstantCondition(IBool conditionValue, IString conditionString) : BasicCondition(conditionValue, conditionString)
{
    public static readonly ICondition True = new ConstantCondition(ConstantBool.True, ConstantString.Empty);
    public static readonly ICondition False = new ConstantCondition(ConstantBool.False, ConstantString.Empty);
}

public class BasicCondition(IBool conditionValue, IString conditionString) : ICondition
{
    public IBool IsMet => conditionValue;

    public IString ConditionString => conditionString;
}

/// <summary>Whoever acts asks it first, and a handler shows the player what is missing.</summary>
public interface IConditionWithCheck : ICondition
{
    bool CheckRequirement();
}

public interface IConditionCheckResultHandler
{
    void HandleCheckConditionFailed(ICondition requirement);
}

public class ConditionWithCheck(IBool conditionValue, IString conditionString, IConditionCheckResultHandler handler)
    : BasicCondition(conditionValue, conditionString), IConditionWithCheck
{
    public bool CheckRequirement()
    {
        bool isMet = IsMet.Value;
        if (!isMet) handler.HandleCheckConditionFailed(this);
        return isMet;
    }
}
