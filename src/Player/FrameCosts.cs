using System.Diagnostics;
using Player.Graphics;

namespace Player;

/// <summary>Where the time of the start and of frames goes.</summary>
internal sealed class FrameCosts
{
    /// <summary>The first frames still prepare things, and do not count.</summary>
    private const int Skipped = 10;

    private int _met;
    private double _all, _world, _interface, _longest;
    private TimeSpan? _start;

    public int Frames => Math.Max(_met - Skipped, 0);

    public void Add(double seconds, FramePainter painter)
    {
        if (_start == null && GameSession.IsPlayable) _start = DateTime.Now - Process.GetCurrentProcess().StartTime;
        if (++_met <= Skipped) return;
        _all += seconds;
        _longest = Math.Max(_longest, seconds);
        _world += painter.WorldSeconds;
        _interface += painter.InterfaceSeconds;
    }

    public override string ToString()
    {
        double part = 1000.0 / Math.Max(Frames, 1), game = _all - _world - _interface;
        return $"{Frames} frames, {_all * part:0.0} ms each: game and layout {game * part:0.0}, world {_world * part:0.0}, "
            + $"interface {_interface * part:0.0}; the longest {_longest * 1000:0.0}"
            + (_start is { } start ? $". Playable after {start.TotalSeconds:0.00} s" : "");
    }
}
