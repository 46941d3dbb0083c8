using System.Globalization;

namespace Varrow;

public static partial class Analytics
{
    private const double FirstDay = 24;

    private static readonly int[] FirstRvs = [1, 5, 10, 20, 30, 40, 50], RvsD0 = [10, 20], Milestones = [60, 70, 80, 90, 100];

    /// <summary>The player has clicked the video that shows just now.</summary>
    private static bool _rvClicked;

    public static void OnInterstitialAdStart(InterstitialAdTriggerTypes triggerType) => TellInterstitial("it_start", triggerType);

    public static void OnInterstitialAdFinish(InterstitialAdTriggerTypes triggerType) => TellInterstitial("it_finish", triggerType);

    /// <param name="errorType">Whether it could not be loaded or not be shown.</param>
    public static void OnInterstitialAdError(InterstitialAdTriggerTypes triggerType, string errorType) =>
        TellInterstitial("it_error", triggerType, ("ErrorType", errorType));

    public static void OnVideoShown(Mediation.RewardType type)
    {
        LogEvent(ClientFlags.DefaultAdFlags, $"rewarded_{NameOf(type)}_started");
        LogEvent(ClientFlags.DefaultAdFlags, "rewarded_started");
        Tell(ClientFlags.Firebase, "rv_start", ("placement", Mediation.GetPlacement(type)));
        TellOnly(ClientFlags.CorvannisMeridel, "rv_start", ("placement", Mediation.GetPlacement(type)));
        _rvClicked = false;
    }

    public static void OnVideoClicked(Mediation.RewardType type)
    {
        LogEvent(ClientFlags.DefaultAdFlags, $"rewarded_{NameOf(type)}_clicked");
        LogEvent(ClientFlags.DefaultAdFlags, "rewarded_clicked");
        _rvClicked = true;
    }

    /// <param name="count">How many the player has watched, with this one.</param>
    public static void OnVideoCompleted(Mediation.RewardType type, int count)
    {
        LogEvent(ClientFlags.DefaultAdFlags, $"rewarded_{NameOf(type)}_shown");
        LogEvent(ClientFlags.DefaultAdFlags, "rewarded_shown");
        Dictionary<string, string> data = Add(CompoundParams(),
        [
            ("placement", Mediation.GetPlacement(type)), ("placement_type", InLte ? "lte" : "main"), ("click", _rvClicked ? "1" : "0"),
        ]);
        if (InLte) LogEvent(ClientFlags.Firebase | ClientFlags.GameAnalytics, $"rewarded_shown_lte_{CurrentWorld!.Index}");
        LogEvent(ClientFlags.AppsflyerAndFirebase, "rv_finish", data);
        _rvClicked = false;
        if (FirstRvs.Contains(count)) LogEvent(ClientFlags.AllButCorvannisMeridel, $"rv_{count}");
        if (RvsD0.Contains(count) && Settings.HoursSinceInstall <= FirstDay) LogEvent(ClientFlags.AllButCorvannisMeridel, $"rv_{count}_d0");
        if (Milestones.Contains(count)) LogEventUnique(ClientFlags.AppsflyerAndFirebase, $"rv_{count}", data);
    }

    /// <param name="errorType">Whether it could not be loaded or not be shown.</param>
    public static void OnVideoError(Mediation.RewardType type, string errorType) =>
        Tell(ClientFlags.Appsflyer, "rv_error", ("placement", type.ToString()), ("ErrorType", errorType));

    /// <summary>The player got the reward without a video.</summary>
    public static void OnFreeVideoRewarded(Mediation.RewardType type, bool usedTicket, bool adFree) => LogEvent(
        OptimizeClientFlags(ClientFlags.AppsflyerAndFirebase), "rewarded_get", Add(CompoundParams(),
        [
            ("placement", Mediation.GetPlacement(type)), ("placement_type", InLte ? "LTE" : "main"),
            ("ticket", usedTicket ? "yes" : "no"), ("adfree", adFree ? "yes" : "no"),
        ]));

    private static string NameOf(Mediation.RewardType type) => type.ToString().ToLower(CultureInfo.InvariantCulture);

    private static void TellInterstitial(string name, InterstitialAdTriggerTypes triggerType, params ReadOnlySpan<(string, string)> more) =>
        Tell(ClientFlags.AppsflyerAndFirebase, name,
            [("placement", triggerType.ToString()), ("placement_type", InLte ? "LTE" : "main"), .. more]);
}
