/*
 * Copies the condition's current value on construction and again at each Changed event, telling
 * listeners only if it differs.
 */
using Varrow;

namespace GameFrameworkV1;

/// <summary>The number that a condition watches.</summary>
public sealed class ValueConditionNumber : StoredNumber
{
    private readonly ValueCondition _valueCondition;

    public ValueConditionNumber(ValueCondition valueCondition) : base(valueCondition.CurrentValue)
    {
        _valueCondition = valueCondition;
        valueCondition.Changed += OnChanged;
    }

    /// <summary>
    /// From here on the last copied value stays.
    /// </summary>
    public override void Dispose() => _valueCondition.Changed -= OnChanged;

    private void OnChanged(ValueCondition changed) => Store(changed.CurrentValue);
}
