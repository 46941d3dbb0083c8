namespace OstrelExtra.Composition;

/// <summary>Adds every reward of a kind that the game gives to the count above it.</summary>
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
