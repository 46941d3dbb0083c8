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

    /// <summary>By how many seconds the clock ran ahead when that was saved which is loaded now.</summary>
    [field: RunState] public static double ClockLead { get; set; }

    /// <summary>For those who load by themselves; fields are marked <see cref="SavedMomentAttribute"/>.</summary>
    public static double GetMoment(this PersistentData data, string key) => Read(data.Get<double>(key));

    internal static double Read(double saved) => saved > Earliest ? saved - ClockLead : saved;
}
