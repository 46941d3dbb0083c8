using System.Collections;
using Engine;
using Varrow;

/// <summary>Counts how long the game is open on this device.</summary>
public static class ScreenTimeExecutor
{
    private const float Interval = 5;

    /// <summary>Once in a run.</summary>
    public static void Start()
    {
        Executor.Instance?.StartCoroutine(Count());
        // Not at every step: the disk would hold up a frame.
        GamePauseHelper.OnApplicationPauseChanged += static paused =>
        {
            if (paused) Settings.SaveScreenTime();
        };
    }

    private static IEnumerator Count()
    {
        while (true)
        {
            yield return Wait.Seconds(Interval);
            Settings.ScreenTimeSinceInstall += Interval;
        }
    }
}
