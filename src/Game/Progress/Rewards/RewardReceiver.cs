using Brackwen;
using Engine;
using OstrelExtra.Composition;

/// <summary>Takes a kind of reward that the world cannot give by itself. The first one that wants it gets it.</summary>
public abstract class RewardReceiver : ComposedSO
{
    protected abstract bool ShouldProcess(RewardGivingAction rga);

    protected abstract void Receive(GivenRewardData? given);

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Listen(UniversalActionManager.News<RewardGivingAction>(), OnGiving);
    }

    private void OnGiving(RewardGivingAction giving)
    {
        if (giving.HasProcessed || !ShouldProcess(giving)) return;
        giving.HasProcessed = true;
        Receive(giving.GivenReward);
    }
}

/// <summary>
/// Adds what is won, in whatever world, to something that is counted, such as gears. The currencies that worlds know by themselves need none.
/// </summary>
public sealed class RewardReceiver_IResource : RewardReceiver
{
    [Needed] public AssetResource_Abstract targetResource = null!;
    public RewardType handleRewardType;

    protected override bool ShouldProcess(RewardGivingAction rga) => rga.RewardType == handleRewardType;

    protected override void Receive(GivenRewardData? given) => targetResource.AddAmount(given?.givingData.Amount ?? 0);
}
