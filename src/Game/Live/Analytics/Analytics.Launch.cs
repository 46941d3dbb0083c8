using System.Globalization;
using Varrow.Idle;

namespace Varrow;

public static partial class Analytics
{
    /// <summary>Hours after the installation in which a start counts as coming back, with the first and the last.</summary>
    private static readonly (string Event, int From, int To)[] RetentionFrames =
    [
        ("ret_d1", 24, 48), ("ret_d3", 72, 94), ("ret_d7", 168, 192), ("ret_d14", 336, 360), ("ret_d30", 720, 744), ("ret_d90", 2160, 2184),
    ];

    public static void OnGameLaunched()
    {
        LogEvent(ClientFlags.Appsflyer, "launch", BasicParams());
        float hours = Settings.HoursSinceInstall;
        string? retention = Array.Find(RetentionFrames, frame => hours >= frame.From && hours <= frame.To).Event;
        if (retention != null) LogEventUnique(ClientFlags.AppsflyerAndFirebase, retention);
        Publisher?.TrackGameLaunched(World.Main);
    }

    /// <summary>Tells that the session is over. All times are in seconds.</summary>
    public static void OnSessionEnd(
        string id, string startTime, double foreground, double inMainWorld, double inOtherWorlds, double background, string reason) =>
        LogEvent(OptimizeClientFlags(ClientFlags.Appsflyer), "session_end", new()
        {
            ["session_id"] = id,
            ["session_start_time"] = startTime,
            ["fg_time"] = Write(foreground),
            ["fg_main_time"] = Write(inMainWorld),
            ["fg_lte_time"] = Write(inOtherWorlds),
            ["bg_time"] = Write(background),
            ["reason"] = reason,
        });

    /// <summary>How long a part of the start took, in seconds.</summary>
    public static void OnInitiationStep(string stepName, double stepTime, double timeFromStart, string result)
    {
        (string, string)[] values =
        [
            ("step_name", stepName), ("step_time", Write(stepTime)), ("time_from_start", Write(timeFromStart)), ("result", result),
            ("first_session", Settings.GameFirstLaunch ? "1" : "0"),
        ];
        Tell(ClientFlags.Appsflyer, "initiation", values);
        TellOnly(ClientFlags.CorvannisMeridel, "initiation", values);
    }

    /// <param name="timeToClick">Seconds from the notification to the start.</param>
    public static void OnApplicationLaunchFromNotification(string notiName, double timeToClick, bool isLoginThroughNotify)
    {
        (string, string)[] values =
            [("noti_name", notiName), ("time_to_click", Write(timeToClick)), ("login", isLoginThroughNotify ? "1" : "0")];
        TellOnly(ClientFlags.CorvannisMeridel, "notification", values);
        Tell(ClientFlags.AppsflyerAndFirebase, "notification", values);
    }

    /// <param name="time">Seconds until the player answered.</param>
    public static void OnIdfaRequest(string type, string status, double? time = null)
    {
        (string, string)[] values = [("Request", type), ("Status", status)];
        TellOnly(ClientFlags.AppsflyerAndFirebase, "idfa_request",
            time is { } seconds ? [.. values, ("Time", seconds.ToString("0.##", CultureInfo.InvariantCulture))] : values);
    }

    /// <param name="time">Seconds of play before it.</param>
    /// <param name="tcString">What the player agreed to, as consent services write it.</param>
    public static void OnConsent(string status, double time, string? tcString)
    {
        (string, string)[] values = [("status", status), ("time", Write(time))];
        Tell(ClientFlags.AppsflyerAndFirebase, "consent_management",
            string.IsNullOrEmpty(tcString) ? values : [.. values, ("consent", tcString)]);
    }
}
