using Varrow;

namespace OstrelExtra.Composition;

/// <summary>A saved flag that features, actions and buttons set. Setting it always tells everyone.</summary>
public class VariableBoolCSO : BoolCSO
{
    private const string CurrentValueKey = "CurrentValue";

    /// <summary>Holds until something else is set.</summary>
    public bool startValue;

    public bool StartValue => startValue;

    public bool CurrentValue { get; private set; }

    public override bool Value => CurrentValue;

    public void SetCurrentValue(bool value)
    {
        CurrentValue = value;
        InvokeValueChanged();
    }

    public void FlipCurrentValue() => SetCurrentValue(!CurrentValue);

    protected override void DoReset()
    {
        base.DoReset();
        CurrentValue = startValue;
    }

    protected override void DoSave(PersistentData data) => data.Set(CurrentValueKey, CurrentValue);

    protected override void DoLoad(PersistentData data) => CurrentValue = data.Get(CurrentValueKey, startValue);
}
