namespace GameFrameworkV1;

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
