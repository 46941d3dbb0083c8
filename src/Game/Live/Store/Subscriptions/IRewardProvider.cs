using Engine;

namespace Varrow;

/// <summary>Says how many rewards there are in all.</summary>
public interface IRewardProvider
{
    int RewardCount { get; }
}

/// <summary>There is always another one.</summary>
public sealed class DailyRewardProvider : AuthoredAsset, IRewardProvider
{
    public int RewardCount => int.MaxValue;
}
