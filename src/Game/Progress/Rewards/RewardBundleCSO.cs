using Engine;
using OstrelExtra.Composition;

[DeclaredOnly]
public sealed class RewardBundleCSO : ComposedSO
{
    public IReadOnlyList<RewardValue> Rewards => [];

    public void GiveRewardsToSelectedWorld() { }
}
