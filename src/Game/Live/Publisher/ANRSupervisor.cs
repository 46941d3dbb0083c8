namespace Selvane.Sdk;

/// <summary>Notices from a thread of its own that the game hangs: no frame has come for seconds, though nobody has minimised it.</summary>
internal sealed class ANRSupervisor : IDisposable
{
    /// <summary>In seconds.</summary>
    private const int LongestSilence = 5;

    private static readonly TimeSpan Second = TimeSpan.FromSeconds(1);

    private readonly Timer _timer;
    private int _silence;

    /// <param name="onAnr">Hears of it once, on that thread.</param>
    public ANRSupervisor(ApplicationCallbackListener listener, Action<string> onAnr)
    {
        _timer = new(_ => Look(onAnr), null, Second, Second);
        listener.OnUpdateEvent += () => _silence = 0;
        listener.OnApplicationPaused += isPaused => _timer.Change(isPaused ? Timeout.InfiniteTimeSpan : Second, Second);
    }

    public void Dispose() => _timer.Dispose();

    // Seconds are counted, not measured: a computer that slept did not hang.
    private void Look(Action<string> onAnr)
    {
        if (++_silence != LongestSilence) return;
        Dispose();
        onAnr($"No frame for {LongestSilence} s");
    }
}
