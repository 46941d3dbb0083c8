using Engine;

namespace Varrow.Idle;

/// <summary>Activators that start working when a condition is met, and go on if it is not met any more.</summary>
public sealed class ConditionalActivator
{
    [Needed] public ValueCondition condition = null!;
    public List<Activator> activators = [];

    public bool Activated { get; private set; }

    public void Setup() => condition.Setup();

    public void Begin()
    {
        condition.Changed -= OnConditionChanged;
        if (condition.Meets()) Activate(true);
        else condition.Changed += OnConditionChanged;
    }

    public void Deactivate() => Activate(false);

    public void TearDown()
    {
        condition.Changed -= OnConditionChanged;
        condition.TearDown();
        Activate(false);
    }

    private void OnConditionChanged(ValueCondition changed)
    {
        if (!Activated && condition.Meets()) Begin();
    }

    private void Activate(bool active)
    {
        Activated = active;
        foreach (Activator activator in activators) activator.Activate(active);
    }
}
