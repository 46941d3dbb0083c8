using Player.Graphics;

namespace Player;

/// <summary>Where the time of frames goes.</summary>
internal sealed class FrameCosts
{
    /// <summary>The first frames still prepare things.</summary>
    private const int Skipped = 10;

    private double _all, _world, _interface, _longest;

    public int Frames { get; private set; }

    public void Add(double seconds, FramePainter painter)
    {
        Frames++;
        if (Frames <= Skipped) return;
        _all += seconds;
        _longest = Math.Max(_longest, seconds);
        _world += painter.WorldSeconds;
        _interface += painter.InterfaceSeconds;
    }

    public override string ToString()
    {
        double toMilliseconds = 1000.0 / Math.Max(Frames - Skipped, 1);
        return $"{Frames} frames, {_all * toMilliseconds:0.0} ms each: game and layout {(_all - _world - _interface) * toMilliseconds:0.0}, "
            + $"world {_world * toMilliseconds:0.0}, interface {_interface * toMilliseconds:0.0}; the longest {_longest * 1000:0.0}";
    }
}
