using System.Diagnostics;
using Engine;

namespace Player;

/// <summary>
/// Tells the game of each press of the left button once. It hears of them from the window, which misses those that end before it looks, and
/// from the display, which knows exactly where and when they were but misses fingers on the screen. On a busy machine either can be late.
/// </summary>
internal sealed class LeftButton
{
    /// <summary>For so many seconds, the one can be late with what the other has told.</summary>
    private const double LongestDelay = 1;

    private Vector2 _point;

    /// <summary>How many presses the display has told that the window has not; below 0, the other way round.</summary>
    private int _lead;

    /// <summary>The game knows of a press that has not ended.</summary>
    private bool _isPressed;

    /// <summary>The window saw the button down when it was last asked.</summary>
    private bool _isDown;

    private long _leadAt, _pressedAt, _lastSeenPressedAt;

    /// <summary>The display has told of the press that the game knows of, or of the last one.</summary>
    public bool IsTold { get; private set; }

    /// <summary>The display may still tell of what the window is about to say.</summary>
    public bool IsAwaited(bool isDown, long now) => isDown != _isDown && (isDown ? Lead(now) <= 0 : _isPressed);

    public void MoveTo(Vector2 point)
    {
        if (point == _point) return;
        _point = point;
        RawInput.Move(0, point);
    }

    /// <summary>The display tells of the button.</summary>
    /// <param name="time">When it went down or up.</param>
    public void Hear(bool isDown, Vector2 point, long time, long now)
    {
        if (!isDown)
        {
            if (_isPressed) MoveTo(point);
            Lift(time);
            return;
        }
        IsTold = true;
        int lead = Lead(now);
        (_lead, _leadAt) = (lead + 1, now);
        if (lead >= 0) Press(point, time);
    }

    /// <summary>The window says how the button is now.</summary>
    public void See(bool isDown, Vector2 point, long now)
    {
        if (isDown) _lastSeenPressedAt = now;
        if (isDown == _isDown) return;
        _isDown = isDown;
        if (!isDown)
        {
            if (_isPressed) MoveTo(point);
            Lift(_lastSeenPressedAt);
            return;
        }
        int lead = Lead(now);
        (_lead, _leadAt) = (lead - 1, now);
        if (lead > 0) return;
        IsTold = false;
        Press(point, now);
    }

    private int Lead(long now) => Stopwatch.GetElapsedTime(_leadAt, now).TotalSeconds > LongestDelay ? 0 : _lead;

    private void Press(Vector2 point, long time)
    {
        (_isPressed, _pressedAt, _lastSeenPressedAt, _point) = (true, time, time, point);
        RawInput.Press(0, point, time);
    }

    private void Lift(long time)
    {
        if (!_isPressed) return;
        _isPressed = false;
        RawInput.Lift(0, Stopwatch.GetElapsedTime(_pressedAt, time).TotalSeconds);
    }
}
