using Player.Graphics;

namespace Player;

/// <summary>Where the time of frames goes.</summary>
internal sealed class FrameCosts
{
    private double _all, _world, _interface, _longest;

    public int Frames { get; private set; }

    public void Add(double seconds, FramePainter painter)
    {
        Frames++;
        // The first frames still prepare things.
        if (Frames <= 10) return;
        _all += seconds;
        _longest = Math.Max(_longest, seconds);
        _world += painter.WorldSeconds;
        _interface += painter.InterfaceSeconds;
    }

    public override string ToString()
    {
        double toMilliseconds = 1000.0 / Math.Max(Frames - 10, 1);
        return $"{Frames} frames; on average {_all * toMilliseconds:0.0} ms each, the longest {_longest * 1000:0.0} ms: game and layout "
            + $"{(_all - _world - _interface) * toMilliseconds:0.0}, world {_world * toMilliseconds:0.0}, interface {_interface * toMilliseconds:0.0}";
    }
}
