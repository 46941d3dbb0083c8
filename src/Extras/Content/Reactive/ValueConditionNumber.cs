using Varrow;

namespace GameFrameworkV1;

/// <summary>The number that a condition watches.</summary>
public sealed class ValueConditionNumber : StoredNumber
{
    public ValueConditionNumber(ValueCondition valueCondition) : base(valueCondition.CurrentValue) =>
        Listen(valueCondition.Changed, () => Store(valueCondition.CurrentValue));
}
