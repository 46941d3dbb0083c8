/*
 * Pairs a flag and a text made elsewhere, without disposing of them.
 */
namespace GameFrameworkV1;

public class BasicCondition(IBool conditionValue, IString conditionString) : ICondition
{
    public IBool IsMet => conditionValue;

    public IString ConditionString => conditionString;
}
