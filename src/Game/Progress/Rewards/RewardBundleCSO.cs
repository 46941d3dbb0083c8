using OstrelExtra.Composition;

/// <summary>Rewards that are given together. They stand below it.</summary>
public sealed class RewardBundleCSO : ComposedSO
{
    public IReadOnlyList<IComposedReward> Rewards => [.. this.GetChildren<IComposedReward>()];

    protected override bool DoHasPersistentData => false;

    /// <summary>To the world that the bundle belongs to; only those that count now.</summary>
    public void GiveRewardsToSelectedWorld()
    {
        bool wasBatching = RewardCommons.IsBatching;
        RewardCommons.IsBatching = true;
        try
        {
            foreach (IComposedReward reward in Rewards)
                if (reward.IsActive) reward.GiveReward(World, null, out _);
        }
        finally
        {
            RewardCommons.IsBatching = wasBatching;
        }
        if (!wasBatching) RewardCommons.OnBatchingEnded(World);
    }
}
