using Engine;

namespace Varrow;

/// <summary>Reports what players do. Each method is one event that a feature tells of when it happens.</summary>
public static partial class Analytics
{
    /// <summary>Who hears of an event.</summary>
    [Flags]
    public enum ClientFlags
    {
        None = 0,
        /// <summary>Analyses how the program runs.</summary>
        Firebase = 2,
        /// <summary>Analyses how the game is played.</summary>
        GameAnalytics = 4,
        /// <summary>Knows which advertisement brought the player.</summary>
        Appsflyer = 16,
        /// <summary>The publisher.</summary>
        CorvannisMeridel = 256,
        All = 65535,
        AppsflyerAndFirebase = Appsflyer | Firebase,
    }

    /// <summary>In seconds: the game does not wait for those who only watch.</summary>
    private const double TimeLimit = 10;

    private static readonly List<AbstractAnalytics> Registered = [];

    /// <summary>When the game last came to the front, by the device's clock; 0 before the start.</summary>
    private static double _lastResumeSeconds;

    static Analytics() => RunReset.Register(static () =>
    {
        Registered.Clear();
        (_lastResumeSeconds, IsInitialized) = (0, false);
    });

    /// <summary>All clients have started, or were given up.</summary>
    public static bool IsInitialized { get; private set; }

    /// <summary>Over all starts of the game.</summary>
    public static float TimePlayedSeconds { get => Preferences.GetFloat("AnalyticsTimePlayed"); set => Preferences.SetFloat("AnalyticsTimePlayed", value); }

    /// <summary>From now on the client hears of the events that are meant for it.</summary>
    public static void Register(AbstractAnalytics client) => Registered.Add(client);

    public static void Initialize(Action? callback) => Start(callback).Forget();

    /// <summary>Whoever is not ready misses it.</summary>
    public static void LogEvent(ClientFlags mask, string name, IReadOnlyDictionary<string, string>? data = null)
    {
        foreach (AbstractAnalytics client in Registered)
        {
            if ((client.Flag & mask) == 0) continue;
            if (client.Ready) client.LogEvent(name, data);
            else Log.Warning($"Analytics.LogEvent({name}). {client.Flag} is not ready");
        }
    }

    /// <summary>Only once for each installation.</summary>
    public static void LogEventUnique(ClientFlags mask, string name, IReadOnlyDictionary<string, string>? data = null)
    {
        string key = "analytics_" + name;
        if (Preferences.GetText(key) == "1") return;
        Preferences.SetText(key, "1");
        LogEvent(mask, name, data);
    }

    public static void OnApplicationPause()
    {
        double now = TimeUtils.CurrentSeconds;
        // A clock that was set back takes no time away.
        if (_lastResumeSeconds > 0) TimePlayedSeconds += (float)Math.Max(now - _lastResumeSeconds, 0);
        _lastResumeSeconds = now;
    }

    public static void OnApplicationResume() => _lastResumeSeconds = TimeUtils.CurrentSeconds;

    private static async Task Start(Action? callback)
    {
        _lastResumeSeconds = TimeUtils.CurrentSeconds;
        foreach (AbstractAnalytics client in Registered) client.Initialize();
        await MainThread.Until(static () => Registered.TrueForAll(static client => client.Ready), TimeLimit);
        IsInitialized = true;
        callback?.Invoke();
    }
}
