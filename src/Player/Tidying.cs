using System.Runtime;
using Engine;

namespace Player;

/// <summary>
/// What a place or a popup leaves behind has usually grown old by the time the player goes on, and the runtime would keep it for
/// many minutes. This looks for it now and then, while the game goes on.
/// </summary>
internal sealed class Tidying
{
    /// <summary>
    /// The runtime's thread that looks beside the game ends after 20 seconds without work. The next search would then stop the game for
    /// three frames, whoever began it.
    /// </summary>
    private const double Seconds = 15;

    /// <summary>
    /// So much the game makes before anybody looks for garbage, and so much more until a place has opened. With more at once, the start would need
    /// more memory than playing does.
    /// </summary>
    private const long First = 160_000_000, Second = 90_000_000;

    private static readonly Lock Ending = new();

    private bool _isOpened;
    private double _next;

    /// <summary>Nearly all that the start makes will stay, and each search would go through it again: there is one, not thirty.</summary>
    public static void PutOff()
    {
        LargePages.Use();
        try
        {
            // The runtime keeps half of it for large objects, and hardly any come up. With less room it would be slower from then on.
            if (GC.TryStartNoGCRegion(2 * First)) GC.RegisterNoGCRegionCallback(2 * First, LookOnce);
        }
        catch (ArgumentOutOfRangeException)
        {
            // There is less memory than that.
        }
    }

    private static void LookOnce()
    {
        lock (Ending)
        {
            if (!TryEndPause()) return;
            GC.Collect(0);
            GC.TryStartNoGCRegion(Second, disallowFullBlockingGC: true);
        }
    }

    /// <returns>False if nobody keeps the runtime from looking for garbage any more.</returns>
    private static bool TryEndPause()
    {
        if (GCSettings.LatencyMode != GCLatencyMode.NoGCRegion) return false;
        try
        {
            GC.EndNoGCRegion();
        }
        catch (InvalidOperationException)
        {
            // There was no room left, so it has looked in this very moment.
        }
        return true;
    }

    /// <param name="now">Seconds since the program began.</param>
    public void Look(double now)
    {
        if (now < _next || !GameSession.IsPlayable) return;
        _next = now + Seconds;
        ContentFolder.Rest();
        Task.Run(ProgramFiles.Rest);
        if (_isOpened)
        {
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
            return;
        }
        _isOpened = true;
        lock (Ending) TryEndPause();
        // While the loading screen still fades: opening leaves much behind that nobody needs.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: true, compacting: false);
        // What has outlived only one search counts as young, and the next one would go through all of it in the midst of a frame. The first call only
        // begins a search beside the game; the second waits for it, and then no young things are left.
        GC.Collect(1);
        GC.Collect(1);
        // From now on old things are only looked for while the game goes on.
        GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;
    }
}
