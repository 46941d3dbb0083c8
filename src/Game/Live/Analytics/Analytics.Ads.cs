/*
 * Reports what happens to interstitials and rewarded videos, to the analytics clients and to the
 * publisher when one is set. A video goes through OnVideoShown, perhaps OnVideoClicked, then
 * OnVideoCompleted; these share _rvClicked, so the click reaches rv_finish only if they are called
 * in that order. Interstitials keep no state here, and TellInterstitial builds their it_ events
 * from the trigger type.
 */
using System.Globalization;
using Engine;
using Selvane.Sdk;
using Varrow.Idle;

namespace Varrow;

public static partial class Analytics
{
    /// <summary>
    /// In hours since the installation; the end counts, so exactly 24 is still the first day.
    /// </summary>
    private const double FirstDay = 24;

    /// <summary>
    /// Compared with the exact count, so a count that is skipped is never made up for. FirstRvs and
    /// Milestones must not overlap, or rv_{count} would go out twice for one video. The tenth video
    /// within the first day sends rv_10 and rv_10_d0; the sixtieth sends rv_60 through
    /// LogEventUnique.
    /// </summary>
    private static readonly int[] FirstRvs = [1, 5, 10, 20, 30, 40, 50], RvsD0 = [10, 20], Milestones = [60, 70, 80, 90, 100];

    /// <summary>The player has clicked the video that shows just now.</summary>
    [RunState] private static bool _rvClicked;

    public static void OnInterstitialAdStart(InterstitialAdTriggerTypes triggerType)
    {
        TellInterstitial("it_start", triggerType);
        Publisher?.TrackAdStart(EventAdFormat.Interstitial, triggerType.ToString());
    }

    /// <summary>The advertisement is on the screen.</summary>
    public static void OnInterstitialStarted() => LogEvent(ClientFlags.DefaultAdFlags, "interstitial_started");

    public static void OnInterstitialClicked() => LogEvent(ClientFlags.DefaultAdFlags, "interstitial_clicked");

    public static void OnInterstitialAdFinish(InterstitialAdTriggerTypes triggerType)
    {
        TellInterstitial("it_finish", triggerType);
        Publisher?.TrackAdFinish(EventAdFormat.Interstitial, triggerType.ToString());
    }

    /// <param name="errorType">Whether it could not be loaded or not be shown.</param>
    public static void OnInterstitialAdError(InterstitialAdTriggerTypes triggerType, string errorType) =>
        TellInterstitial("it_error", triggerType, DescribeError(errorType));

    public static void OnVideoShown(Mediation.RewardType type)
    {
        LogEvent(ClientFlags.DefaultAdFlags, $"rewarded_{NameOf(type)}_started");
        LogEvent(ClientFlags.DefaultAdFlags, "rewarded_started");
        (string, string)[] values = [("placement", Mediation.GetPlacement(type)), ("delay", WriteWhole(Mediation.RvHitDelay * 1000))];
        // The same event goes out twice because the contents differ: Tell adds the basic
        // parameters, TellOnly sends just these two values. A delay of 1.5 is written as "1500".
        Tell(ClientFlags.Firebase, "rv_start", values);
        TellOnly(ClientFlags.CorvannisMeridel, "rv_start", values);
        Publisher?.TrackAdStart(EventAdFormat.Rewarded, Mediation.GetPlacement(type));
        // Clears a click left over from a video that was clicked but never completed, which would
        // otherwise count for this one.
        _rvClicked = false;
    }

    public static void OnVideoClicked(Mediation.RewardType type)
    {
        LogEvent(ClientFlags.DefaultAdFlags, $"rewarded_{NameOf(type)}_clicked", new() { ["creative_id"] = CreativeId });
        LogEvent(ClientFlags.DefaultAdFlags, "rewarded_clicked", new() { ["creative_id"] = CreativeId });
        _rvClicked = true;
    }

    /// <param name="count">How many the player has watched, with this one.</param>
    public static void OnVideoCompleted(Mediation.RewardType type, int count)
    {
        // Despite its name, "shown" is told on completion; the beginning is told as "started" in
        // OnVideoShown.
        LogEvent(ClientFlags.DefaultAdFlags, $"rewarded_{NameOf(type)}_shown");
        LogEvent(ClientFlags.DefaultAdFlags, "rewarded_shown");
        Dictionary<string, string> data = Add(CompoundParams(),
        [
            ("placement", Mediation.GetPlacement(type)), ("placement_type", InLte ? "lte" : "main"), ("click", _rvClicked ? "1" : "0"),
            ("creative_id", CreativeId),
        ]);
        // World.Shown cannot be null here, since InLte holds only for a shown world with an index
        // above 0.
        if (InLte) LogEvent(ClientFlags.Firebase | ClientFlags.GameAnalytics, $"rewarded_shown_lte_{World.Shown!.Index}");
        LogEvent(ClientFlags.AppsflyerAndFirebase, "rv_finish", data);
        // Must come after the data is built, which has already taken the click as "1" or "0".
        _rvClicked = false;
        if (FirstRvs.Contains(count)) LogEvent(ClientFlags.AllButCorvannisMeridel, $"rv_{count}");
        if (RvsD0.Contains(count) && Settings.HoursSinceInstall <= FirstDay) LogEvent(ClientFlags.AllButCorvannisMeridel, $"rv_{count}_d0");
        // Sent once for each installation, so a count that comes up again, say 60, is not told
        // twice.
        if (Milestones.Contains(count)) LogEventUnique(ClientFlags.AppsflyerAndFirebase, $"rv_{count}", data);
        Publisher?.TrackAdFinish(EventAdFormat.Rewarded, Mediation.GetPlacement(type));
    }

    /// <param name="errorType">Whether it could not be loaded or not be shown.</param>
    public static void OnVideoError(Mediation.RewardType type, string errorType) =>
        Tell(ClientFlags.Appsflyer, "rv_error", [("placement", type.ToString()), .. DescribeError(errorType)]);

    /// <summary>It has waited too long for the player.</summary>
    public static void OnVideoExpired() => LogEvent(ClientFlags.All, "Video Expired", value: 0);

    /// <summary>The player got the reward without a video.</summary>
    public static void OnFreeVideoRewarded(Mediation.RewardType type, bool usedTicket, bool adFree) => LogEvent(
        Sampled, "rewarded_get", Add(CompoundParams(),
        [
            ("placement", Mediation.GetPlacement(type)), ("placement_type", InLte ? "LTE" : "main"),
            ("ticket", usedTicket ? "yes" : "no"), ("adfree", adFree ? "yes" : "no"),
        ]));

    /// <summary>
    /// Empty if there is no client, no info or no creative. It is read anew at each use, so it
    /// describes the video the client knows of at that moment.
    /// </summary>
    private static string CreativeId => Mediation.Client?.GetInfo(Mediation.AdType.Rewarded)?.CreativeId ?? "";

    /// <summary>
    /// Takes network and code from the last error the client holds, so call it before another
    /// advertisement can fail. Without an error the network is empty and the code "0"; the keys are
    /// there in either case.
    /// </summary>
    private static (string, string)[] DescribeError(string type)
    {
        AdError? error = Mediation.Client?.LastError;
        return [("ErrorType", type), ("NetworkName", error?.Network ?? ""), ("ErrorCode", Write(error?.Code ?? 0))];
    }

    private static string NameOf(Mediation.RewardType type) => type.ToString().ToLower(CultureInfo.InvariantCulture);

    /// <summary>
    /// The values in more come last, so they would replace a placement or placement_type of the
    /// same name.
    /// </summary>
    private static void TellInterstitial(string name, InterstitialAdTriggerTypes triggerType, params ReadOnlySpan<(string, string)> more) =>
        Tell(ClientFlags.AppsflyerAndFirebase, name,
            [("placement", triggerType.ToString()), ("placement_type", InLte ? "LTE" : "main"), .. more]);
}
