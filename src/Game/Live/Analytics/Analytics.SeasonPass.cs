namespace Varrow;

// The season passes.
public static partial class Analytics
{
    /// <summary>The first goal of the pass was claimed.</summary>
    public static void OnNewPassStart(Newpass pass) => LogEvent(ClientFlags.AllButCorvannisMeridel, "lp_start", PassParams(pass));

    /// <summary>The player has reached the last level.</summary>
    public static void OnNewPassFinish(Newpass pass) => LogEvent(ClientFlags.AllButCorvannisMeridel, "lp_finish", PassParams(pass));

    public static void OnNewPassProgress(Newpass pass) =>
        LogEvent(ClientFlags.AllButCorvannisMeridel, "lp_progress", Add(LeveledPassParams(pass), [("source", pass.Levels.XPContext)]));

    public static void OnNewPassMissionComplete(Newpass pass, string missionName, string type, double exp) => LogEvent(
        OptimizeClientFlags(ClientFlags.AllButCorvannisMeridel), "lp_quest",
        Add(LeveledPassParams(pass), [("quest_name", missionName), ("quest_type", type), ("exp", Write(exp))]));

    public static void OnNewPassPremiumPurchased(Newpass? pass, int purchaseCount)
    {
        if (pass != null) LogEvent(ClientFlags.AllButCorvannisMeridel, "lp_premium", Add(LeveledPassParams(pass), [("premium_count", Write(purchaseCount))]));
    }

    public static void OnNewPassRefreshButton(Newpass? pass)
    {
        if (pass != null) LogEvent(ClientFlags.AllButCorvannisMeridel, "lp_refresh_button", LeveledPassParams(pass));
    }

    private static Dictionary<string, string> PassParams(Newpass pass) =>
        Add(BasicParams(), [("lp_type", pass.nameID), ("lp_count", Write(pass.Manager.GlobalTotalIterations))]);

    private static Dictionary<string, string> LeveledPassParams(Newpass pass) => Add(PassParams(pass), [("lp_level", Write(pass.Levels.LevelIndex))]);
}
