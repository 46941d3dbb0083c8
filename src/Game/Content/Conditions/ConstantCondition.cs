namespace GameFrameworkV1;

public sealed class ConstantCondition(IBool conditionValue, IString conditionString) : ICondition
{
    public static readonly ICondition True = new ConstantCondition(ConstantBool.True, ConstantString.Empty);
    public static readonly ICondition False = new ConstantCondition(ConstantBool.False, ConstantString.Empty);

    public IBool IsMet => conditionValue;

    public IString ConditionString => conditionString;
}
