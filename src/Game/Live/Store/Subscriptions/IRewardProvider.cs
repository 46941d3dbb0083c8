namespace Varrow;

/// <summary>Says how many rewards there are in all.</summary>
public interface IRewardProvider
{
    int RewardCount { get; }
}
