namespace OstrelExtra.Composition;

/// <summary>Raises the count above it whenever the player gets a reward of the kind that is counted.</summary>
public sealed class RewardCountCSO_AutoIncrement : ComposedSO
{
    public RewardCountCSO RewardCount { get; private set; } = null!;

    protected override void OnParentSet() => RewardCount = RequireNearestParent<RewardCountCSO>();

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Listen(UniversalActionManager.News<RewardGivenAction>(), OnRewardGiven);
    }

    private void OnRewardGiven(RewardGivenAction given)
    {
        if (given.RewardType == RewardCount.RewardType) RewardCount.ChangeCount(given.ActionValue);
    }
}
