namespace Selvane.Sdk;

/// <summary>Notices from a thread of its own that the game hangs: no frame has come for seconds, though nobody has minimised it.</summary>
internal sealed class ANRSupervisor : IDisposable
{
    /// <summary>In seconds.</summary>
    private const int LongestSilence = 5;

    private static readonly TimeSpan Second = TimeSpan.FromSeconds(1);

    private readonly ApplicationCallbackListener _listener;
    private readonly Timer _timer;
    private int _silence;

    /// <param name="onAnr">Hears of it once, on that thread.</param>
    public ANRSupervisor(ApplicationCallbackListener listener, Action<string> onAnr)
    {
        _listener = listener;
        _timer = new(_ => Look(onAnr), null, Second, Second);
        listener.OnUpdateEvent += HearFrame;
        listener.OnApplicationPaused += HearPause;
    }

    public void Dispose()
    {
        _listener.OnUpdateEvent -= HearFrame;
        _listener.OnApplicationPaused -= HearPause;
        _timer.Dispose();
    }

    private void HearFrame() => _silence = 0;

    private void HearPause(bool isPaused) => _timer.Change(isPaused ? Timeout.InfiniteTimeSpan : Second, Second);

    // Seconds are counted, not measured: a computer that slept did not hang.
    private void Look(Action<string> onAnr)
    {
        if (++_silence != LongestSilence) return;
        Dispose();
        onAnr($"No frame for {LongestSilence} s");
    }
}
