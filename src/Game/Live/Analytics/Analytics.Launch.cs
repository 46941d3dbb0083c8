using System.Globalization;
using Engine;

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
        double hours = (WallClock.Now - Settings.InstallTime).TotalHours;
        string? retention = Array.Find(RetentionFrames, frame => hours >= frame.From && hours <= frame.To).Event;
        if (retention != null) LogEventUnique(ClientFlags.AppsflyerAndFirebase, retention);
    }

    /// <summary>How long a part of the start took, in seconds.</summary>
    public static void OnInitiationStep(string stepName, double stepTime, double timeFromStart, string result) =>
        LogEvent(ClientFlags.AppsflyerAndFirebase, "initiation_step", new Dictionary<string, string>(BasicParams())
        {
            ["step"] = stepName,
            ["step_time"] = stepTime.ToString("0.###", CultureInfo.InvariantCulture),
            ["time_from_start"] = timeFromStart.ToString("0.###", CultureInfo.InvariantCulture),
            ["result"] = result,
        });

    public static void OnApplicationLaunchFromNotification(string notiName, double timeToClick, bool isLoginThroughNotify) { }

    /// <param name="time">Seconds until the player answered.</param>
    public static void OnIdfaRequest(string type, string status, double? time = null) { }

    public static void OnConsent(string status, double time, string? tcString) { }
}
