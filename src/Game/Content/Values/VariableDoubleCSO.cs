namespace OstrelExtra.Composition;

/// <summary>A saved number that features, actions and buttons change. Setting it always tells everyone.</summary>
public class VariableDoubleCSO : DoubleCSO
{
    /// <summary>Holds until something else is set.</summary>
    public double startValue;

    public double StartValue => startValue;

    [field: Saved("CurrentValue", Start = nameof(startValue), Always = true)] public double CurrentValue { get; private set; }

    public override double Value => CurrentValue;

    /// <summary>All other ways to change the number lead through this one.</summary>
    public virtual void SetCurrentValue(double value)
    {
        CurrentValue = value;
        InvokeValueChanged();
    }

    public void SetCurrentValueIfDifferent(double value)
    {
        if (value != CurrentValue) SetCurrentValue(value);
    }

    public void AddCurrentValue(double value) => SetCurrentValue(CurrentValue + value);

    public void MultiplyCurrentValue(double value) => SetCurrentValue(CurrentValue * value);

    public void AddCurrentValueCSO(ValueCSO value) => AddCurrentValue(value.NumberValue);
}

/// <summary>Begins anew with every start of the game.</summary>
public sealed class VariableDoubleCSO_Saveless : VariableDoubleCSO
{
    protected override bool DoHasPersistentData => false;
}
