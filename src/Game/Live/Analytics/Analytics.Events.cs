/*
 * Reports live events and leaderboards that are known here by name alone, without a world object.
 * Each method joins the basic parameters with its own values and the caller's extras. The two
 * groups treat extras differently: for live events they replace values of the same name, for
 * leaderboards they only fill gaps.
 */
using Extras = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Varrow;

// Live events are LTE here: that is what reports call them.
public static partial class Analytics
{
    public static void OnGenericLteStarted(string name, int? countIfNeeded, Extras? extras = null)
    {
        Dictionary<string, string> data = Add(BasicParams(), [("LTE_name", name)]);
        // Without a count the key is left out; a count of 0 is still written as "0".
        if (countIfNeeded is { } count) data["LTE_count"] = Write(count);
        Overlay(data, extras);
        // Gets a copy, so the two events do not share one dictionary. The mark for "first_LTE" is
        // the same one that OnLteStarted uses, so whichever starts first on an installation takes
        // it.
        LogEventUnique(ClientFlags.Appsflyer, "first_LTE", new(data));
        LogEvent(ClientFlags.AllButCorvannisMeridel, "started_LTE", data);
    }

    public static void OnGenericLteProgress(string name, int level, double? scoreIfNeeded, Extras? extras = null)
    {
        Dictionary<string, string> data = Add(BasicParams(), [("LTE_name", name), ("LTE_level", Write(level))]);
        // The score is reported as "money", and left out if the event has none.
        if (scoreIfNeeded is { } score) data["money"] = Write(score);
        LogEvent(ClientFlags.AllButCorvannisMeridel, "progress_LTE", Overlay(data, extras));
    }

    public static void OnGenericLteFinished(string name, Extras? extras = null) => LogEvent(
        ClientFlags.AllButCorvannisMeridel, "finished_LTE", Overlay(Add(BasicParams(), [("LTE_name", name)]), extras));

    public static void OnGenericLeaderboardStart(string name, string leaderboardID, Extras? extraParams = null) =>
        TellLeaderboard("lb_start", extraParams, ("LTE_name", name), ("bucket_id", leaderboardID));

    public static void OnGenericLeaderboardProgress(
        string name, string rankName, int rankNumber, string leaderboardID, Extras? extraParams = null) =>
        TellLeaderboard("lb_progress", extraParams, ("LTE_name", name), ("lb_rank_name", rankName),
            ("lb_rank_number", Write(rankNumber)), ("bucket_id", leaderboardID));

    /// <summary>
    /// The final rank is written twice, as lb_rank_number and as lb_place.
    /// </summary>
    public static void OnGenericLeaderboardFinish(
        string name, string rankName, int rankNumber, string leaderboardID, Extras? extraParams = null) =>
        TellLeaderboard("lb_finish", extraParams, ("LTE_name", name), ("lb_rank_name", rankName),
            ("lb_rank_number", Write(rankNumber)), ("bucket_id", leaderboardID), ("lb_place", Write(rankNumber)));

    public static void OnSandwichTierUnlock(string type, int tier) =>
        Tell(ClientFlags.AppsflyerAndFirebase, "sandwich_tier_unlock", ("type", type), ("tier", Write(tier)));

    /// <summary>
    /// Fill runs last and leaves existing keys alone: an extra "bucket_id" is ignored, while an
    /// unknown key is added.
    /// </summary>
    private static void TellLeaderboard(string name, Extras? extras, params ReadOnlySpan<(string, string)> values) =>
        LogEvent(ClientFlags.AppsflyerAndFirebase, name, Fill(Add(BasicParams(), values), extras));
}
