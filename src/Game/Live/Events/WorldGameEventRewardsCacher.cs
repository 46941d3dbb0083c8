/// <summary>All that the event that runs can give.</summary>
public sealed class WorldGameEventRewardsCacher(GameEventManager manager)
{
    /// <summary>The prizes for milestones and, as soon as the server has told, for places.</summary>
    public IEnumerable<IComposedReward> GetAllRewards(string serverEventID) =>
    [
        .. manager.MainEvent is { LiveData: { HasClaimed: false } live } running && running.ServerEventID == serverEventID && (!live.HasEnded || live.HasJoined)
            ? running.CalculateRewards(running.MilestoneConfigs, null).rewards_Composed : [],
        .. LeaderboardSystem.Instance?.TemplateFetcher.EventFetchings.GetValueOrDefault(serverEventID)?.AllGroupConfigs?
            .SelectMany(static group => group.ComposedRewards) ?? [],
    ];
}
