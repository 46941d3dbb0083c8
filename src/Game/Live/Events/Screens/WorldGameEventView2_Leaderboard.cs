using KZRA.Core;

namespace GameEvent_2024;

/// <summary>Where the player stands in an event, and who is just ahead and just behind.</summary>
public sealed class WorldGameEventView2_Leaderboard : WorldGameEventView2
{
    public Leaderboard? Leaderboard => LeaderboardSystem.Instance?.GetLeaderboardByServerEventID(Data?.ServerEventID);

    public LeaderboardResultRecord? Own => Leaderboard?.ResultList.GetCurrentUserRecord();

    /// <summary>The server has ranked the player.</summary>
    public bool HasPlace => Own is { Rank: > 0 };

    /// <summary>Such as "12th".</summary>
    public string Place => Own is { } own ? Ordinal(own.Rank) : "";

    public int PlayerCount => Leaderboard?.EventRecordIDs.Count ?? 0;

    /// <summary>Null for the first.</summary>
    public LeaderboardResultRecord? Ahead => Beside(-1);

    /// <summary>Null for the last.</summary>
    public LeaderboardResultRecord? Behind => Beside(1);

    /// <summary>By how much the next one is ahead.</summary>
    public string AheadBy => $"+{Difference(Ahead)}";

    public string BehindBy => $"-{Difference(Behind)}";

    public static string Ordinal(int place) => string.Format(T._((place % 100 is > 10 and < 14 ? 0 : place % 10) switch
    {
        1 => "Event/Xst",
        2 => "Event/Xnd",
        3 => "Event/Xrd",
        _ => "Event/Xth",
    }), place);

    protected override void Follow(WorldGameEvent data)
    {
        base.Follow(data);
        if (LeaderboardSystem.Instance is not { } system || !Joined) return;
        Listen(system.OnLeaderboardFetched, AskForResults);
        Listen(system.OnLeaderboardResulted, TriggerChangedAll);
        if (Leaderboard != null) AskForResults();
        else system.TryFetchEventLeaderboard(data.ServerEventID, blocking: false, onComplete: null);
    }

    private void AskForResults()
    {
        if (Leaderboard is { } leaderboard) LeaderboardSystem.Instance!.TryFetchLeaderboardResults(leaderboard.ID, blocking: false, onComplete: null);
    }

    private LeaderboardResultRecord? Beside(int places) => Own is { } own ? Leaderboard!.ResultList.Records.FirstOrDefault(record => record.Rank == own.Rank + places) : null;

    private GameDouble Difference(LeaderboardResultRecord? other) => new(Math.Abs((other?.CashAcquired ?? 0) - (Own?.CashAcquired ?? 0)));
}
