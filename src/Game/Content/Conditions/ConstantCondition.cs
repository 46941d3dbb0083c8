namespace GameFrameworkV1;

public sealed class ConstantCondition(IBool conditionValue, IString conditionString) : BasicCondition(conditionValue, conditionString)
{
    public static readonly ICondition True = new ConstantCondition(ConstantBool.True, ConstantString.Empty);
    public static readonly ICondition False = new ConstantCondition(ConstantBool.False, ConstantString.Empty);
}
