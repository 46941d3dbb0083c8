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
    /// So much the game makes before anybody looks for garbage: half of all that opening takes. With more, the start would need more memory than
    /// playing does.
    /// </summary>
    private const long Opening = 160_000_000;

    private bool _isOpened;
    private double _next;

    /// <summary>Nearly all that the start makes will stay, and each search would go through it again.</summary>
    public static void PutOff()
    {
        LargePages.Use();
        try
        {
            GC.TryStartNoGCRegion(Opening);
        }
        catch (ArgumentOutOfRangeException)
        {
            // There is less memory than that.
        }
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
        if (GCSettings.LatencyMode == GCLatencyMode.NoGCRegion) GC.EndNoGCRegion();
        // While the loading screen still fades: opening leaves 40 MB behind that nobody needs, and later no search could give them back beside the game.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        // From now on old things are only looked for while the game goes on.
        GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;
    }
}
