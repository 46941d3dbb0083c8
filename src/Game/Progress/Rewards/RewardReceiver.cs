using OstrelExtra.Composition;

/// <summary>Takes a kind of reward that the world cannot give by itself. The first one that wants it gets it.</summary>
public abstract class RewardReceiver : ComposedSO, IActionReceiver
{
    protected override bool DoHasPersistentData => false;

    public virtual void ReceiveAction(IAction action)
    {
        if (action is not RewardGivingAction { HasProcessed: false } giving || !ShouldProcess(giving)) return;
        giving.HasProcessed = true;
        Receive(giving.GivenReward);
    }

    protected abstract bool ShouldProcess(RewardGivingAction rga);

    protected abstract void Receive(GivenRewardData? given);

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        UniversalActionManager.Instance?.RegisterReceiver<RewardGivingAction>(this);
    }

    protected override void DoStop()
    {
        base.DoStop();
        UniversalActionManager.Instance?.UnregisterReceiver<RewardGivingAction>(this);
    }
}
