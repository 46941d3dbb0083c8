using System.Diagnostics;
using Engine;

namespace Player.Graphics;

/// <summary>Pictures that others stand in for are drawn step by step, while the frame has time.</summary>
internal static class Leisure
{
    /// <summary>What can't wait takes about as long once more.</summary>
    private static readonly TimeSpan Enough = TimeSpan.FromMilliseconds(12);

    private static long _began;
    private static int _steppedIn, _sparedIn;

    /// <summary>Nothing but such steps is drawn: another place is awaited, and the last frame stays until then.</summary>
    public static bool IsIdle { get; set; }

    /// <summary>What is left of this frame for what can wait.</summary>
    public static TimeSpan Left => Enough - Stopwatch.GetElapsedTime(_began) is var left && left > TimeSpan.Zero ? left : TimeSpan.Zero;

    /// <summary>A frame begins, before the game has done anything in it.</summary>
    public static void Begin() => _began = Stopwatch.GetTimestamp();

    /// <summary>
    /// Before it draws, the frame has taken longer than the last one did in all: a popup opened, or the game was saved. What can wait
    /// does, but never in two frames in a row.
    /// </summary>
    public static bool IsLate()
    {
        if (IsIdle || _sparedIn == FrameTime.Frame - 1 || Stopwatch.GetElapsedTime(_began).TotalSeconds < FrameTime.RealStep) return false;
        _sparedIn = FrameTime.Frame;
        return true;
    }

    /// <summary>Whether there is time for another step. Each frame takes one unless it is late, so that all gets done.</summary>
    public static bool TakeStep()
    {
        if (_steppedIn == FrameTime.Frame) return IsIdle || Left > TimeSpan.Zero;
        if (IsLate()) return false;
        _steppedIn = FrameTime.Frame;
        return true;
    }
}
