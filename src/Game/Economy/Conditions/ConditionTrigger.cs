using Engine;

namespace Varrow;

/// <summary>Tells a scene whether a condition is met: when it is enabled, and at every change.</summary>
public sealed class ConditionTrigger : SceneComponent
{
    /// <summary>Stops telling the scene of changes once the condition is met.</summary>
    public bool ignoreWhenMeets = true;

    public CompoundConditions condition = new();

    public DesignerEvent<bool>? trigger;

    public bool ConditionMeets => condition.Meets;

    public void CheckForMeets()
    {
        bool meets = ConditionMeets;
        trigger?.Invoke(meets);
        if (meets && ignoreWhenMeets) condition.Changed -= CheckForMeets;
    }

    protected override void OnEnabled()
    {
        condition.Setup();
        if (condition.Valid) condition.Changed += CheckForMeets;
        else Logger.Error<ConditionTrigger>(Object, "Invalid condition. Not Listening");
        CheckForMeets();
    }

    protected override void OnDisabled()
    {
        condition.TearDown();
        condition.Changed -= CheckForMeets;
    }
}
