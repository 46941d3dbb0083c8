using System.Runtime;
using Engine;

namespace Player;

/// <summary>
/// What a place or a popup leaves behind has usually grown old by the time the player goes on, and the runtime would keep it for
/// many minutes. This looks for it now and then, while the game goes on.
/// </summary>
internal sealed class Tidying
{
    private const double Seconds = 15;

    /// <summary>Less is not worth the search.</summary>
    private const long WorthIt = 8 << 20;

    private bool _isOpened;
    private double _next = Seconds;
    private long _least = long.MaxValue;

    /// <param name="now">Seconds since the program began.</param>
    public void Look(double now)
    {
        if (!_isOpened && GameSession.IsPlayable)
        {
            _isOpened = true;
            ContentFolder.Rest();
            // While the loading screen still shows: opening leaves 40 MB behind that nobody needs.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            // From now on old things are only looked for while the game goes on.
            GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;
        }
        if (now < _next) return;
        _next = now + Seconds;
        long used = GC.GetTotalMemory(forceFullCollection: false);
        _least = Math.Min(_least, used);
        if (used - _least < WorthIt) return;
        ContentFolder.Rest();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        // What is left then counts next time.
        _least = long.MaxValue;
    }
}
