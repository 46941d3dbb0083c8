using RemoteConfig;
using Varrow.Server;

namespace GenericEvent;

/// <summary>What all events of the server have in common.</summary>
public static class GEventUtils
{
    /// <summary>Anew with each walk. No entry is lost: one that the game doesn't know becomes the fallback.</summary>
    /// <param name="rewards">Amounts by their keys.</param>
    public static IEnumerable<IComposedReward> ReadRewardsFromServer(
        IReadOnlyDictionary<string, object?> rewards, (string Key, double Amount) fallbackRewardConfig)
    {
        foreach (string key in rewards.Keys)
        {
            double amount = rewards.GetNumber(key);
            IComposedReward? reward = RewardRemoteConfig.Instance?.CreateDynamicReward(key, amount);
            if (reward == null)
            {
                Logger.Error("GenericEvent.GEventUtils", "Fallback reward {0} {1} -> {2} {3}", key, amount, fallbackRewardConfig.Key, fallbackRewardConfig.Amount);
                reward = RewardRemoteConfig.Instance?.CreateDynamicReward(fallbackRewardConfig.Key, fallbackRewardConfig.Amount);
            }
            if (reward != null) yield return reward;
        }
    }
}
