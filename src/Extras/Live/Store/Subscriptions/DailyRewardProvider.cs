using Engine;

namespace Varrow;

/// <summary>Has an endless number of rewards, one for each day.</summary>
public sealed class DailyRewardProvider : AuthoredAsset, IRewardProvider
{
    public int RewardCount => int.MaxValue;
}
