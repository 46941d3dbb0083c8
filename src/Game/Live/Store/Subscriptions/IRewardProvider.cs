using Engine;

namespace Varrow;

/// <summary>Says how many rewards there are in all.</summary>
public interface IRewardProvider
{
    int RewardCount { get; }
}

/// <summary>Has an endless number of rewards, one for each day.</summary>
public sealed class DailyRewardProvider : AuthoredAsset, IRewardProvider
{
    public int RewardCount => int.MaxValue;
}
