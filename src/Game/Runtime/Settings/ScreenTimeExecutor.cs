using Engine;
using Varrow;

/// <summary>Counts how long the game is open on this device.</summary>
public static class ScreenTimeExecutor
{
    private const float Interval = 5;

    /// <summary>Begins to count. To be called once in a run.</summary>
    public static void Start()
    {
        Count().Forget();
        // Not at every step: the disk would hold up a frame.
        GamePauseHelper.OnApplicationPauseChanged += static paused =>
        {
            if (paused) Settings.SaveScreenTime();
        };
    }

    /// <summary>Belongs to no scene: it goes on when the launcher is gone.</summary>
    private static async Task Count()
    {
        while (true)
        {
            await MainThread.Seconds(Interval);
            Settings.ScreenTimeSinceInstall += Interval;
        }
    }
}
