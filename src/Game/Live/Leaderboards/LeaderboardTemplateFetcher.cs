using KZRA.Core.CallbackLists;
using Varrow.Server;

/// <summary>
/// Asks what an event's leaderboards will pay, before the player is in one of them. What the server has told once is remembered.
/// </summary>
public sealed class LeaderboardTemplateFetcher(LeaderboardSystem system)
{
    public CallbackList<LeaderboardTemplateFetcher, string, IReadOnlyList<LeaderboardGroupConfig>?> OnFetched_AllGroupsByServerEventId { get; set; } =
        new();

    public LeaderboardSystem System => system;

    public Dictionary<string, EventFetching> EventFetchings { get; } = [];

    /// <param name="onCompleted">Gets what the place wins, or null if nobody could say.</param>
    public void TryFetchGroupByServerEventId(string? serverEventId, int rank, Action<LeaderboardGroupConfig?>? onCompleted)
    {
        if (Find(serverEventId) is { } fetching) fetching.TryFetchGroup(rank, onCompleted);
        else onCompleted?.Invoke(null);
    }

    /// <param name="onCompleted">Gets all groups from the first place on, or null if nobody could say.</param>
    public void TryFetchAllGroupsByServerEventId(string? serverEventId, Action<IReadOnlyList<LeaderboardGroupConfig>?>? onCompleted)
    {
        if (Find(serverEventId) is { } fetching) fetching.TryFetchAllGroups(Complete);
        else Complete(null);

        void Complete(IReadOnlyList<LeaderboardGroupConfig>? groups)
        {
            onCompleted?.Invoke(groups);
            OnFetched_AllGroupsByServerEventId.Invoke(this, serverEventId ?? "", groups);
        }
    }

    private EventFetching? Find(string? serverEventId)
    {
        if (string.IsNullOrEmpty(serverEventId))
        {
            Logger.Error<LeaderboardTemplateFetcher>("Fetching leaderboard by null serverEventId. WHY?");
            return null;
        }
        if (!EventFetchings.TryGetValue(serverEventId, out EventFetching? fetching)) EventFetchings[serverEventId] = fetching = new(serverEventId);
        return fetching;
    }

    /// <summary>What is known of one event.</summary>
    public sealed class EventFetching(string serverEventID)
    {
        public string ServerEventID => serverEventID;

        /// <summary>The group of each rank, except for those in the <see cref="LastGroupConfig"/>.</summary>
        public Dictionary<int, LeaderboardGroupConfig> GroupConfigByRank { get; } = [];

        /// <summary>The callbacks that wait for the group of a place.</summary>
        public Dictionary<int, List<Action<LeaderboardGroupConfig?>>> FetchCallbacksByRank { get; } = [];

        /// <summary>The group that has no end.</summary>
        public LeaderboardGroupConfig? LastGroupConfig { get; private set; }

        /// <summary>Null until all are known.</summary>
        public IReadOnlyList<LeaderboardGroupConfig>? AllGroupConfigs { get; private set; }

        public bool FetchedAll => AllGroupConfigs != null;

        public void TryFetchGroup(int rank, Action<LeaderboardGroupConfig?>? onCompleted)
        {
            if (LastGroupConfig is { } last && rank >= last.RankFrom) onCompleted?.Invoke(last);
            else if (GroupConfigByRank.TryGetValue(rank, out LeaderboardGroupConfig? known)) onCompleted?.Invoke(known);
            else
            {
                bool isAsked = FetchCallbacksByRank.TryGetValue(rank, out List<Action<LeaderboardGroupConfig?>>? waiting);
                if (!isAsked) FetchCallbacksByRank[rank] = waiting = [];
                if (onCompleted != null) waiting!.Add(onCompleted);
                if (!isAsked) Client.GetLeaderboardTemplateGroup(serverEventID, rank, response => OnGroupFetched(rank, response));
            }
        }

        public void TryFetchAllGroups(Action<IReadOnlyList<LeaderboardGroupConfig>?> onCompleted)
        {
            if (FetchedAll) onCompleted(AllGroupConfigs);
            else FetchAllGroups(onCompleted);
        }

        public void FetchAllGroups(Action<IReadOnlyList<LeaderboardGroupConfig>?> onCompleted) =>
            Client.GetLeaderboardTemplateGroups(serverEventID, response =>
            {
                if (response.IsSuccess)
                    foreach (Dictionary<string, object?> data in response.Groups.OfType<Dictionary<string, object?>>())
                        Keep(Read(data), replacing: false);
                onCompleted(AllGroupConfigs);
            });

        private static LeaderboardGroupConfig Read(IReadOnlyDictionary<string, object?> data)
        {
            LeaderboardGroupConfig group = new();
            group.ReadFromServerData(data);
            return group;
        }

        private void OnGroupFetched(int rank, LeaderboardGroupResponseData response)
        {
            LeaderboardGroupConfig? group = response is { IsSuccess: true, Group: { } data } ? Read(data) : null;
            if (group != null) Keep(group, replacing: true);
            if (FetchCallbacksByRank.Remove(rank, out List<Action<LeaderboardGroupConfig?>>? waiting))
                foreach (Action<LeaderboardGroupConfig?> callback in waiting) callback(group);
        }

        private void Keep(LeaderboardGroupConfig group, bool replacing)
        {
            if (group.RankTo < 0) LastGroupConfig = replacing ? group : LastGroupConfig ?? group;
            for (int rank = group.RankFrom; rank <= group.RankTo; rank++)
                if (replacing || !GroupConfigByRank.ContainsKey(rank)) GroupConfigByRank[rank] = group;
            TryUpdateAllFetched();
        }

        private void TryUpdateAllFetched()
        {
            if (FetchedAll || LastGroupConfig is not { } last) return;
            if (!Enumerable.Range(1, Math.Max(0, last.RankFrom - 1)).All(GroupConfigByRank.ContainsKey)) return;
            AllGroupConfigs = [.. GroupConfigByRank.Values.Distinct().OrderBy(static group => group.RankFrom), last];
        }
    }
}
