using Engine;

namespace Varrow;

/// <summary>
/// Moments in save files, in seconds by the game's clock. If it ran ahead when they were saved and has been put right since, they move back
/// with it: what was left of a time is still left, and nobody waits for a day that is far off.
/// </summary>
public static class SavedMoments
{
    /// <summary>Whatever is less is no moment, but a number of seconds, or says that there is none.</summary>
    private const double Earliest = 1e9;

    /// <summary>Behind the key of a moment that earlier versions kept by the device's local time, and this one keeps by the game's clock.</summary>
    private const string ByGameClock = "_ByGameClock";

    /// <summary>By how many seconds the device's local time is ahead of the game's clock.</summary>
    [field: RunState] public static double LocalLead { get; set; }

    /// <summary>By how many seconds the clock ran ahead when that was saved which is loaded now.</summary>
    [field: RunState] public static double ClockLead { get; set; }

    /// <summary>For those who load by themselves; fields are marked <see cref="SavedMomentAttribute"/>.</summary>
    public static double GetMoment(this PersistentData data, string key) => Read(data.Get<double>(key));

    public static void SetMomentThatWasLocal(this PersistentData data, string key, double moment) => data.SetOrOmit(key + ByGameClock, moment, 0);

    /// <summary>What has passed since an earlier version saved it stays the same.</summary>
    public static double GetMomentThatWasLocal(this PersistentData data, string key) =>
        data.TryGetValue(key, out object? local) && (double)PersistentData.To(local, typeof(double))! is > Earliest and var moment
            ? Read(moment - LocalLead)
            : data.GetMoment(key + ByGameClock);

    internal static double Read(double saved) => saved > Earliest ? saved - ClockLead : saved;
}
