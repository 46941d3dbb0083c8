using Engine;

namespace Varrow;

/// <summary>Says how many rewards there are in all.</summary>
public interface IRewardProvider
{
    int RewardCount { get; }
}

/// <summary>Has another reward for every day, without an end.</summary>
public sealed class DailyRewardProvider : AuthoredAsset, IRewardProvider
{
    public int RewardCount => int.MaxValue;
}
