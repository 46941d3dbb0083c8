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

    /// <summary>So long after another place has opened, nobody needs the last one any more.</summary>
    private const double SecondsOfPlace = 3;

    /// <summary>Less is not worth the search.</summary>
    private const long WorthIt = 8 << 20;

    private bool _isOpened;

    /// <summary>Another place has opened since the last search.</summary>
    private bool _isLeft;
    private double _next = Seconds;
    private long _least = long.MaxValue;

    /// <param name="now">Seconds since the program began.</param>
    /// <param name="isBetween">Another place is about to be seen.</param>
    public void Look(double now, bool isBetween)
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
        if (isBetween && _isOpened) (_next, _isLeft) = (Math.Max(_next, now + SecondsOfPlace), true);
        if (now < _next) return;
        _next = now + Seconds;
        long used = GC.GetTotalMemory(forceFullCollection: false);
        _least = Math.Min(_least, used);
        if (used - _least < WorthIt && !_isLeft) return;
        ContentFolder.Rest();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        _isLeft = false;
        // What is left then counts next time.
        _least = long.MaxValue;
    }
}
