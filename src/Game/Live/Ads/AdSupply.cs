using Engine;

/// <summary>Keeps an advertisement of one kind ready. After a failure it waits, a little longer each time.</summary>
internal sealed class AdSupply(string name, int longestPause, Action load)
{
    private int _pause;
    private bool _isPlanned;
    private double _requested;

    /// <summary>How long the last one took to come, in seconds.</summary>
    public double HitDelay { get; private set; }

    public void Load()
    {
        _requested = TimeUtils.CurrentSeconds;
        load();
    }

    public void HandleLoaded() => (_pause, HitDelay) = (0, TimeUtils.CurrentSeconds - _requested);

    public void LoadLater()
    {
        if (_isPlanned) return;
        _isPlanned = true;
        _pause = Math.Min(_pause + 1, longestPause);
        Log.Warning($"Request new {name} in {_pause} seconds");
        Wait().Forget();
    }

    private async Task Wait()
    {
        await MainThread.Seconds(_pause);
        _isPlanned = false;
        Load();
    }
}
