using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;

namespace Brackwen.RVOfferFeature;

/// <summary>Draws the one reward of a bundle anew each time.</summary>
public abstract class RVOfferRewardProvider : ComposedSO, IRVOfferRewardProvider
{
    [Needed] public RewardBundleCSO rewardBundleCSO = null!;

    /// <summary>What reports say the rewards are for.</summary>
    public string analyticsContext = "";

    public CallbackList<IRVOfferRewardProvider> OnRewardsChanged { get; set; } = new();

    public void PrepareRewards()
    {
        rewardBundleCSO.SetOverrideRewards(Draw() is { } reward ? [reward] : null);
        OnRewardsChanged.Invoke(this);
    }

    public IEnumerable<IComposedReward> GetRewards() => rewardBundleCSO.Rewards;

    public virtual void GiveAllRewards()
    {
        using RewardContextual.RewardContextScope scope = new(analyticsContext);
        rewardBundleCSO.GiveRewards(World);
    }

    /// <summary>Null if there is nothing to give.</summary>
    protected abstract IComposedReward? Draw();
}
