namespace OstrelExtra.Composition;

/// <summary>Sets flags when something happens. Nothing here clears them.</summary>
public sealed class TriggerToAllowanceCSO : ComposedSO
{
    /// <summary>One of these triggers is enough.</summary>
    public List<TriggerCSO> triggers = [];

    public List<VariableBoolCSO> allowances = [];

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        foreach (TriggerCSO trigger in triggers) Listen(trigger.OnTriggered, Allow);
    }

    private void Allow(TriggerCSO trigger)
    {
        foreach (VariableBoolCSO allowance in allowances) allowance.SetCurrentValue(true);
    }
}
