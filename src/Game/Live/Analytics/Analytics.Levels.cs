using Engine;

namespace Varrow;

// What players work through one after the other. Only one level is played at a time; whoever reports it says who hears of it.
public static partial class Analytics
{
    [RunState] private static string? _trackedLevel;

    private static double _levelStart;

    public static void OnLevelStarted(string levelId, ClientFlags flags)
    {
        if (_trackedLevel != null) Log.Error($"Analytics.OnLevelStarted: Currently tracking {_trackedLevel}, while {levelId} starts");
        (_trackedLevel, _levelStart) = (levelId, FrameTime.Seconds);
        LogEvent(flags, "Level Started", new() { ["level"] = levelId });
    }

    /// <summary>The player goes on with it another time.</summary>
    public static void OnLevelInterupted(string levelId, ClientFlags flags)
    {
        if (_trackedLevel != null) EndLevel(levelId, flags, "Level Interupted");
    }

    public static void OnLevelPassed(string levelId, ClientFlags flags) =>
        EndLevel(levelId, flags, "Level Achieved", (float)(FrameTime.Seconds - _levelStart));

    public static void LogCompletedTutorial(string step) =>
        LogEvent(ClientFlags.All, "Completed Tutorial", new() { ["step"] = step });

    /// <summary>The player has done something that the makers watch for.</summary>
    public static void OnCustomTriggerChanged(AnalyticsCustomTrigger.Trigger trigger)
    {
        if (trigger.category == AnalyticsCustomTrigger.Progress) SendAnalytics_AF_Progress(trigger.name);
    }

    /// <summary>The player has come a step further.</summary>
    public static void SendAnalytics_AF_Progress(string progress_sub)
    {
        Dictionary<string, string> data = JustLevelParams();
        data["progress_sub"] = progress_sub;
        LogEvent(ClientFlags.Appsflyer, "progress", data);
        LogEventUnique(ClientFlags.Appsflyer, "factory_1");
    }

    private static void EndLevel(string levelId, ClientFlags flags, string name, float? playTime = null)
    {
        if (_trackedLevel != levelId) Log.Error($"Analytics.{name}: Currently tracking {_trackedLevel}, while passed {levelId}");
        _trackedLevel = null;
        LogEvent(flags, name, new() { ["level"] = levelId }, playTime);
    }
}
