namespace OstrelExtra.Composition;

/// <summary>As a child of a count: adds every reward of its kind that the game gives.</summary>
public sealed class RewardCountCSO_AutoIncrement : ComposedSO, IActionReceiver
{
    public RewardCountCSO? RewardCount { get; set; }

    protected override bool DoHasPersistentData => false;

    void IActionReceiver.ReceiveAction(IAction action)
    {
        if (action is RewardGivenAction given && RewardCount != null && given.RewardType == RewardCount.RewardType)
            RewardCount.ChangeCount(given.ActionValue);
    }

    protected override void OnParentSet()
    {
        base.OnParentSet();
        AssertParentType(out RewardCountCSO? parent);
        RewardCount = parent;
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        UniversalActionManager.Instance?.RegisterReceiver<RewardGivenAction>(this);
        EndWith(() => UniversalActionManager.Instance?.UnregisterReceiver<RewardGivenAction>(this));
    }
}
