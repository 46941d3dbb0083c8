using Engine;

/// <summary>All that the event that runs can give.</summary>
[DeclaredOnly]
public sealed class WorldGameEventRewardsCacher
{
    public IEnumerable<IComposedReward> GetAllRewards(string serverEventID) => [];
}
