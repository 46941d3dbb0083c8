using Engine;

namespace Varrow;

/// <summary>
/// Reports how the player answers a consent service at the start. Nobody could hear it yet, so it waits until all have started.
/// </summary>
public static class AnalyticCMPExecutor
{
    [RunState] private static readonly Dictionary<string, Action> AnalyticActions = [];
    private static int _gdprApplies;
    private static string _tcString = "";
    [RunState] private static bool _isRunning;

    public static void Start()
    {
        if (_isRunning) return;
        _isRunning = true;
        (_gdprApplies, _tcString) = (CMPDataAccess.GetGDPRApplicability(), CMPDataAccess.GetTCString());
        EventDispatcher.Instance.AddListener(EventType.Bootstraped, Report);
        Watch().Forget();
    }

    /// <summary>Ends the measuring. What was seen until now is still reported.</summary>
    public static void End() => _isRunning = false;

    private static async Task Watch()
    {
        for (; _isRunning; await MainThread.NextFrame())
        {
            double time = Settings.ScreenTimeSinceInstall;
            if (_gdprApplies != 1 && CMPDataAccess.GetGDPRApplicability() == 1)
            {
                _gdprApplies = 1;
                AnalyticActions.TryAdd("show", () => Analytics.OnConsent("show", time, null));
            }
            if (_gdprApplies > 0 && CMPDataAccess.GetTCString() is var answer && answer != _tcString)
            {
                _tcString = answer;
                AnalyticActions.TryAdd("complete", () => Analytics.OnConsent("complete", time, _tcString));
            }
        }
    }

    private static void Report(EventType type, object? data)
    {
        EventDispatcher.Instance.RemoveListener(EventType.Bootstraped, Report);
        foreach (Action action in AnalyticActions.Values) action();
        AnalyticActions.Clear();
    }
}
