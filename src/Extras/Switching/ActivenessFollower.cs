/*
 * Combines the active states of the targets into one answer that can switch this object and is
 * told by an event. OnCreated puts a listener on each target, which calls Follow to read all
 * states anew. As the listeners sit on the targets, this object can be off and still be switched
 * on again.
 */
using Engine;
using OstrelExtra;

/// <summary>Is there while others are, such as a heading over a list.</summary>
public sealed class ActivenessFollower : SceneComponent
{
    public List<SceneObject> targets = [];
    public LogicOperatorType targetsCombine = LogicOperatorType.AND;

    /// <summary>Switches its own object with them.</summary>
    public bool toggleSelfGameObject = true;

    /// <summary>Tells also while its own object is off.</summary>
    public bool eventOnDisabled = true;
    public DesignerEvent<bool> onTargetActiveChanged = new();

    private readonly List<OnLifecycleStage> _tellers = [];

    public void Follow()
    {
        bool[] states = [.. from target in targets where target.Exists() select target.ActiveInScene];
        // With no target left the answer is no, whatever the operator.
        bool isActive = states.Length > 0 && targetsCombine.Combine(states);
        if (toggleSelfGameObject) Object.Active = isActive;
        if (eventOnDisabled || IsOn) onTargetActiveChanged.Invoke(isActive);
    }

    protected override void OnCreated()
    {
        foreach (SceneObject target in targets)
        {
            OnLifecycleStage teller = target.Add<OnLifecycleStage>();
            teller.stages = LifecycleStage.Enable | LifecycleStage.Disable;
            teller.onEnable.Add(Follow);
            teller.onDisable.Add(Follow);
            _tellers.Add(teller);
        }
        Follow();
    }

    protected override void OnDestroyed()
    {
        // The listeners belong to the targets' objects and would otherwise outlive this one and go
        // on calling Follow.
        foreach (OnLifecycleStage teller in _tellers) teller.Destroy();
    }
}
