/*
 * Reports a leaderboard's start, progress and finish, all through TellPlace, which takes the
 * event's values from the leaderboard's own world rather than the one on the screen.
 */
namespace Varrow;

// The places of live events that have a world.
public static partial class Analytics
{
    public static void OnLeaderboardStart(Leaderboard ldb) => TellPlace("lb_start", ldb);

    public static void OnLeaderboardProgress(Leaderboard ldb, string rankName, int rankNumber) =>
        TellPlace("lb_progress", ldb, ("lb_rank_name", rankName), ("lb_rank_number", Write(rankNumber)));

    public static void OnLeaderboardFinish(Leaderboard ldb, string rankName, int rankNumber) =>
        TellPlace("lb_finish", ldb, ("lb_rank_name", rankName), ("lb_rank_number", Write(rankNumber)), ("lb_place", Write(rankNumber)));

    /// <summary>
    /// Without an event or world the basic values remain. The bucket_id is added last, so nothing
    /// in values can replace it.
    /// </summary>
    private static void TellPlace(string name, Leaderboard ldb, params ReadOnlySpan<(string, string)> values) =>
        LogEvent(ClientFlags.AppsflyerAndFirebase, name, Add(Add(CompoundParams(ldb.Event?.world), values), [("bucket_id", ldb.ID)]));
}
