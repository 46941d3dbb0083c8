using Engine;
using KZRA.Core.MVC;
using Varrow;

/// <summary>All that the other half of a pass brings, summed up.</summary>
public sealed class NewpassView_PremiumRewardList : ANewpassView
{
    /// <summary>Only these, in this order. Left out, all of them.</summary>
    public List<RewardType> rewardTypes = [];

    /// <summary>Without those behind the last level: nobody knows how many there will be.</summary>
    public IReadOnlyList<GivingRewardData> Rewards
    {
        get
        {
            IEnumerable<GivingRewardData> all = Data?.Levels.levelConfigs.Select(static level => level.PremiumReward).OfType<RewardCSO>().Select(static reward => reward.PreviewReward) ?? [];
            return [.. RewardCommons.MergeGivingRewards(all).Where(reward => rewardTypes.Count == 0 || rewardTypes.Contains(reward.Type))
                .OrderBy(reward => rewardTypes.IndexOf(reward.Type)).ThenBy(static reward => RewardTypeUtils.GetDisplayOrderIndex(reward.Type))];
        }
    }
}

/// <summary>One kind of them.</summary>
public sealed class NewpassSummarizedGivingRewardView : View<GivingRewardData>
{
    public string RewardName => Data.DisplayName ?? "";

    public double Amount => Data.Amount;

    public Sprite? Icon => Data.Icon;
}

/// <summary>Tells all of it, before anybody pays.</summary>
public sealed class NewpassPremiumInfoPopup : ANewpassPopup;
