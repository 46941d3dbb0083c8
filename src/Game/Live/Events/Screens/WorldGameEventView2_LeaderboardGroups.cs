using GrandContestFeature;

namespace GameEvent_2024;

/// <summary>What places will win, also before the player takes part.</summary>
public sealed class WorldGameEventView2_LeaderboardGroups : WorldGameEventView2
{
    private List<LeaderboardGroupConfig> _groups = [];

    /// <summary>From the first place on; none until the server has told.</summary>
    public IEnumerable<ContestPlaces> LeaderboardGroups =>
        _groups.Where(static group => group.ComposedRewards.Count > 0).Select(static group => new ContestPlaces(group, null));

    /// <summary>What the first place wins.</summary>
    public ContestPlaces? TopLeaderboard => LeaderboardGroups.FirstOrDefault();

    protected override void Follow(WorldGameEvent data)
    {
        base.Follow(data);
        _groups = [];
        Ask();
    }

    protected override void OnLiveDataStateChanged()
    {
        base.OnLiveDataStateChanged();
        if (_groups.Count == 0) Ask();
    }

    private void Ask()
    {
        if (Data is not { IsServerEvent: true } asked) return;
        LeaderboardSystem.Instance?.TemplateFetcher.TryFetchAllGroupsByServerEventId(asked.ServerEventID, groups =>
        {
            if (Data != asked || groups == null) return;
            _groups = [.. groups];
            LeaderboardGroupConfig.Order(_groups);
            TriggerChangedAll();
        });
    }
}
