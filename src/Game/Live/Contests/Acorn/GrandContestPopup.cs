using GenericEvent;
using KZRA.Core.MVC;
using Varrow;

namespace GrandContestFeature;

/// <summary>The golden cup, who wins what, and where acorns grow.</summary>
public sealed class GrandContestPopup : ContestPopup;

/// <summary>Places of a contest that win the same.</summary>
/// <param name="Player">Null before the server has ranked the player.</param>
public sealed record ContestPlaces(LeaderboardGroupConfig Group, LeaderboardResultRecord? Player)
{
    /// <summary>Such as "2nd" or "3 - 10".</summary>
    public string Name => Group.RankFrom == Group.RankTo ? LeaderboardNeighboursView.Ordinal(Group.RankFrom) : Group.AnalyticsName;

    /// <summary>The player would win it now.</summary>
    public bool IsOwn => Player?.GroupIndex == Group.Index;

    /// <summary>The place; where that would win more if it weren't for the score, the score.</summary>
    public string OwnPlace => Player is not { } own ? "" : own.Rank >= Group.RankFrom ? LeaderboardNeighboursView.Ordinal(own.Rank)
        : string.Format(T._("Rank/Only X"), new NumberDisplay(own.CashAcquired));

    /// <summary>The place alone isn't enough.</summary>
    public bool LacksScore => !IsOwn && (Player?.CashAcquired ?? 0) < Group.CashRequire;

    /// <summary>0 for gold, then silver and bronze; 3 for all others.</summary>
    public int Medal => Math.Min(Group.Index, 3);
}

public sealed class ContestPlacesView : View<ContestPlaces>;

/// <summary>All places that win anything, from the first on.</summary>
public sealed class ContestPlacesListView : View<ContestInstance>
{
    public IEnumerable<ContestPlaces> Places =>
        Data?.Event?.Groups.Where(static group => group.ComposedRewards.Count > 0).Select(group => new ContestPlaces(group, Player)) ?? [];

    private LeaderboardResultRecord? Player => Data?.LeaderboardWorker.Leaderboard?.ResultList.GetCurrentUserRecord();

    protected override void Follow(ContestInstance data) => Listen(data.LeaderboardWorker.OnLeaderboardResultsFetched, TriggerChangedAll);
}
