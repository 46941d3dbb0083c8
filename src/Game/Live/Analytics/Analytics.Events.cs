using Extras = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Varrow;

// Live events are LTE here: that is what reports call them.
public static partial class Analytics
{
    public static void OnGenericLteStarted(string name, int? countIfNeeded, Extras? extras = null) { }

    public static void OnGenericLteProgress(string name, int level, double? scoreIfNeeded, Extras? extras = null) { }

    public static void OnGenericLteFinished(string name, Extras? extras = null) { }

    public static void OnGenericLeaderboardStart(string name, string leaderboardID, Extras? extraParams = null) { }

    public static void OnGenericLeaderboardProgress(
        string name, string rankName, int rankNumber, string leaderboardID, Extras? extraParams = null)
    {
    }

    public static void OnGenericLeaderboardFinish(
        string name, string rankName, int rankNumber, string leaderboardID, Extras? extraParams = null)
    {
    }

    public static void OnSandwichTierUnlock(string type, int tier) { }
}
