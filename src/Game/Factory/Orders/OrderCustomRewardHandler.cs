using Varrow;

namespace Brackwen.OrderFeature;

/// <summary>Rewards that other features add to an order.</summary>
public sealed class OrderCustomRewardHandler : IDataPersistent
{
    private const string RewardsKey = "rewards";

    private readonly List<RewardValue> _rewards = [];

    public string Key => nameof(OrderCustomRewardHandler);

    public IReadOnlyList<RewardValue> GetCustomRewards() => _rewards;

    public void AddCustomReward(RewardValue reward) => _rewards.Add(reward);

    public void AddCustomRewards(IEnumerable<RewardValue> rewards) => _rewards.AddRange(rewards);

    public void RemoveCustomReward(RewardValue reward) => _rewards.Remove(reward);

    public void RemoveCustomRewards(IEnumerable<RewardValue> rewards)
    {
        foreach (RewardValue reward in rewards) _rewards.Remove(reward);
    }

    public void SavePersistentData(PersistentData data) => PersistentRewardValue.SaveList(data, RewardsKey, _rewards);

    public void LoadPersistentData(PersistentData data)
    {
        _rewards.Clear();
        _rewards.AddRange(PersistentRewardValue.LoadList(data, RewardsKey));
    }
}
