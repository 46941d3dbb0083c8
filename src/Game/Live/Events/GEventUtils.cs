using RemoteConfig;
using Varrow.Server;

namespace GenericEvent;

/// <summary>What all events of the server have in common.</summary>
public static class GEventUtils
{
    private const string FallbackKey = "w1@biz_point_raw";

    /// <summary>The rewards that an entry lists under a key; none if it has no such list.</summary>
    public static IReadOnlyList<IComposedReward> ReadRewards(IReadOnlyDictionary<string, object?> entry, string key = "rewards") =>
        entry.GetValueOrDefault(key) is Dictionary<string, object?> rewards ? [.. ReadRewardsFromServer(rewards)] : [];

    /// <summary>Makes new rewards each time it is enumerated. A key that the game doesn't know becomes a business point.</summary>
    /// <param name="rewards">Amounts by their keys.</param>
    public static IEnumerable<IComposedReward> ReadRewardsFromServer(IReadOnlyDictionary<string, object?> rewards)
    {
        foreach (string key in rewards.Keys)
        {
            double amount = Math.Max(0, rewards.GetNumber(key));
            IComposedReward? reward = RewardRemoteConfig.Create(key, amount);
            if (reward == null)
            {
                Logger.Error("GenericEvent.GEventUtils", "Fallback reward {0} {1} -> {2} {3}", key, amount, FallbackKey, 1);
                reward = RewardRemoteConfig.Create(FallbackKey, 1);
            }
            if (reward != null) yield return reward;
        }
    }
}
