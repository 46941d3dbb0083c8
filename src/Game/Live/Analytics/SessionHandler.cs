using Engine;

namespace Varrow;

/// <summary>Tells visits apart: a player who comes back late begins a new session.</summary>
public static class SessionHandler
{
    /// <summary>In seconds.</summary>
    public const double Threshold = 300;

    private static double _startTs, _lastActiveTs;

    /// <summary>Null before the first session.</summary>
    [field: RunState] public static string? ID { get; private set; }

    public static long TimerMilliSeconds => (long)((TimeUtils.CurrentSeconds - _startTs) * 1000);

    public static void Start()
    {
        ID = Guid.NewGuid().ToString();
        _startTs = _lastActiveTs = TimeUtils.CurrentSeconds;
        Logger.Log(nameof(SessionHandler), "New Session Started " + ID);
    }

    public static void OnApplicationPaused() => _lastActiveTs = TimeUtils.CurrentSeconds;

    public static void OnApplicationResume()
    {
        if (ID != null && TimeUtils.CurrentSeconds - _lastActiveTs >= Threshold) Start();
    }
}
