namespace OstrelExtra.Composition;

/// <summary>A saved flag that features, actions and buttons set. Setting it always tells everyone.</summary>
public class VariableBoolCSO : BoolCSO
{
    /// <summary>Holds until something else is set.</summary>
    public bool startValue;

    public bool StartValue => startValue;

    [field: Saved("CurrentValue", Start = nameof(startValue), Always = true)] public bool CurrentValue { get; private set; }

    public override bool Value => CurrentValue;

    public void SetCurrentValue(bool value)
    {
        CurrentValue = value;
        InvokeValueChanged();
    }

    public void FlipCurrentValue() => SetCurrentValue(!CurrentValue);
}
