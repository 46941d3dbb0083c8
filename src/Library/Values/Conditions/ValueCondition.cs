using Engine;
using KZRA.Core.CallbackLists;

namespace Varrow;

/// <summary>Compares one number of something with another.</summary>
public sealed class ValueCondition : IEquatable<ValueCondition>
{
    [Authored] private IValueTrigger? _target;

    /// <summary>The number of the target that is compared, by its name or place.</summary>
    [Authored] private ValueCategory _category;

    [Authored] private ValueOperator _value;

    private int? _place;

    private ValueCondition() { }

    public ValueCondition(IValueTrigger? target, int category, ValueOperator valueOp) =>
        (_target, _category, _value) = (target, category, valueOp);

    public CallbackList<ValueCondition> Changed { get; set; } = new();

    /// <summary>Set up with something that has numbers.</summary>
    public bool Valid => Target != null;

    /// <summary>What is watched since the set-up.</summary>
    public IValueTrigger? Target { get; private set; }

    /// <summary>What is written, also before the set-up.</summary>
    public IValueTrigger? InstantTarget => _target;

    /// <summary>The category that content wrote, before the target is known.</summary>
    internal ValueCategory WrittenCategory => _category;

    public int Category => _place ??= _category.In(_target.OrNull());

    public ValueOperator ValueOp => _value;

    public ValueOperator.Operator Operator => _value.op;

    public double Value => _value.value;

    public double CurrentValue => Target?.GetValue(Category) ?? 0;

    /// <summary>Whether the condition is met, or has nothing to compare.</summary>
    public bool NoneOrMeets => !Valid || Meets();

    public string Description => $"{Target?.GetDescription(Category, Value)}: {CurrentValue} {Operator} {Value} => {Meets()}";

    public void Setup()
    {
        TearDown();
        Target = _target.OrNull();
        Target?.ValueChanged += OnValueChanged;
    }

    public void TearDown()
    {
        Target?.ValueChanged -= OnValueChanged;
    }

    public void Listen(Action<ValueCondition> listener, bool register)
    {
        if (!Valid) return;
        if (register) Changed += listener;
        else Changed -= listener;
    }

    public bool Meets() => Valid && _value.Meets(CurrentValue);

    public bool Meets(int category, double value) => category == Category && _value.Meets(value);

    public bool Equals(ValueCondition? other) =>
        other != null && _target == other._target && Category == other.Category && _value.Equals(other._value);

    public override bool Equals(object? obj) => Equals(obj as ValueCondition);

    public override int GetHashCode() => HashCode.Combine(_target, Category, _value);

    public override string ToString() =>
        $"{Target?.GetType()}: category {Category}, op {Operator}, value {Target?.GetValue(Category)}/{Value}";

    private void OnValueChanged(int category, double value)
    {
        if (category == Category) Changed.Invoke(this);
    }
}

/// <summary>One side of a comparison: how, and with what.</summary>
public struct ValueOperator(ValueOperator.Operator op, double value)
{
    public enum Operator
    {
        Greater = 0,
        GEqual = 1,
        Equal = 2,
        Less = 3,
        LEqual = 4,
        NotEqual = 5,
    }

    private const double Tolerance = 0.001;

    public Operator op = op;
    public double value = value;

    public readonly bool Meets(double v) => op switch
    {
        Operator.Greater => v > value,
        Operator.GEqual => v >= value,
        Operator.Equal => Math.Abs(v - value) < Tolerance,
        Operator.Less => v < value,
        Operator.LEqual => v <= value,
        Operator.NotEqual => Math.Abs(v - value) > Tolerance,
        _ => throw new ArgumentOutOfRangeException(nameof(op), op, null),
    };
}
