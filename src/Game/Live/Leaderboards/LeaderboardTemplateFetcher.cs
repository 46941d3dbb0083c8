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
        /// <summary>All but the <see cref="LastGroupConfig"/>. Where two have the same place, the first counts.</summary>
        private readonly List<LeaderboardGroupConfig> _groups = [];

        public string ServerEventID => serverEventID;

        /// <summary>The callbacks that wait for the group of a place.</summary>
        public Dictionary<int, List<Action<LeaderboardGroupConfig?>>> FetchCallbacksByRank { get; } = [];

        /// <summary>The group that has no end.</summary>
        public LeaderboardGroupConfig? LastGroupConfig { get; private set; }

        /// <summary>Null until all are known.</summary>
        public IReadOnlyList<LeaderboardGroupConfig>? AllGroupConfigs { get; private set; }

        public bool FetchedAll => AllGroupConfigs != null;

        /// <summary>Null for a place that nobody has told of, and from the <see cref="LastGroupConfig"/> on.</summary>
        public LeaderboardGroupConfig? GroupConfigByRank(int rank) => _groups.Find(group => rank >= group.RankFrom && rank <= group.RankTo);

        public void TryFetchGroup(int rank, Action<LeaderboardGroupConfig?>? onCompleted)
        {
            if (LastGroupConfig is { } last && rank >= last.RankFrom) onCompleted?.Invoke(last);
            else if (GroupConfigByRank(rank) is { } known) onCompleted?.Invoke(known);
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
            else _groups.Insert(replacing ? 0 : _groups.Count, group);
            TryUpdateAllFetched();
        }

        private void TryUpdateAllFetched()
        {
            if (FetchedAll || LastGroupConfig is not { } last) return;
            // Only there can another group begin, or a gap. A server may name billions of places.
            IEnumerable<int> edges = _groups.SelectMany(static group => (int[])[group.RankFrom, group.RankTo + 1]).Append(1)
                .Where(rank => rank > 0 && rank < last.RankFrom).Distinct();
            LeaderboardGroupConfig?[] found = [.. edges.Select(GroupConfigByRank).Distinct()];
            if (!found.Contains(null)) AllGroupConfigs = [.. found.OfType<LeaderboardGroupConfig>().OrderBy(static group => group.RankFrom), last];
        }
    }
}
