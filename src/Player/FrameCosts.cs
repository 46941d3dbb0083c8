using System.Diagnostics;
using Player.Graphics;

namespace Player;

/// <summary>Where the time of the start and of frames goes.</summary>
internal sealed class FrameCosts
{
    /// <summary>The first frames still prepare things, and do not count.</summary>
    private const int Skipped = 10;

    /// <summary>Waiting for each part takes time of its own, so only one frame of so many tells of its parts.</summary>
    private const int PartsEvery = 10;

    private int _met, _whole, _inParts;
    private double _all, _game, _world, _interface, _longest;
    private readonly LongFrames _long = new();
    private TimeSpan? _start;

    public int Frames => Math.Max(_met - Skipped, 0);

    public bool WantsParts => _met % PartsEvery == 0;

    public void Begin() => _long.Begin();

    public void End(double seconds, FramePainter painter)
    {
        _long.Add(seconds);
        if (_start == null && GameSession.IsPlayable) _start = DateTime.Now - Process.GetCurrentProcess().StartTime;
        if (++_met <= Skipped) return;
        _longest = Math.Max(_longest, seconds);
        if (!painter.IsMeasured)
        {
            _whole++;
            _all += seconds;
            return;
        }
        _inParts++;
        _game += seconds - painter.WorldSeconds - painter.InterfaceSeconds;
        _world += painter.WorldSeconds;
        _interface += painter.InterfaceSeconds;
    }

    public override string ToString()
    {
        double each = 1000.0 / Math.Max(_whole, 1), part = 1000.0 / Math.Max(_inParts, 1);
        return $"{Frames} frames, {_all * each:0.0} ms each, the longest {_longest * 1000:0.0}. "
            + $"One by one: game and layout {_game * part:0.0}, world {_world * part:0.0}, interface {_interface * part:0.0}"
            + (_start is { } start ? $". Playable after {start.TotalSeconds:0.00} s. The longest since:\n{_long}" : "");
    }
}
