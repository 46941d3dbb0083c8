using System.Diagnostics;
using Engine;
using Raylib_cs;

namespace Player;

/// <summary>
/// Hands the window's mouse and keys to the game. The window library only tells how things are now, so this asks
/// more often than there are frames: a quick tap within a slow frame would be lost otherwise.
/// </summary>
/// <param name="display">Knows of clicks that were over between two questions.</param>
internal sealed class InputFeed(XDisplay? display)
{
    /// <summary>For so long the window may still report a press that the display told of.</summary>
    private static readonly TimeSpan Delay = TimeSpan.FromMilliseconds(15);

    private static readonly (KeyboardKey Theirs, Key Ours)[] Keys = MapKeys();

    private readonly HashSet<KeyboardKey> _down = [];
    private Vector2 _mouse;
    private bool _isPressed;
    private int _untoldPresses;
    private long _toldAt, _pressedAt, _lastSeenPressedAt;

    public void Poll()
    {
        Raylib.PollInputEvents();
        PollMouse();
        PollKeys();
    }

    private void PollMouse()
    {
        Vector2 point = ToScreen(Raylib.GetMousePosition());
        if (point != _mouse)
        {
            _mouse = point;
            RawInput.Move(0, point);
        }
        bool isPressed = Raylib.IsMouseButtonDown(MouseButton.Left);
        if (isPressed != _isPressed)
        {
            _isPressed = isPressed;
            if (isPressed)
            {
                _pressedAt = _lastSeenPressedAt = Stopwatch.GetTimestamp();
                RawInput.Press(0, point);
                CountPresses(-1);
            }
            else
            {
                RawInput.Lift(0, Stopwatch.GetElapsedTime(_pressedAt, _lastSeenPressedAt).TotalSeconds);
            }
        }
        else if (isPressed)
        {
            _lastSeenPressedAt = Stopwatch.GetTimestamp();
        }
        PollQuickClicks(point);
        if (Raylib.GetMouseWheelMove() is var notches and not 0) RawInput.TurnWheel(notches);
    }

    private void PollQuickClicks(Vector2 point)
    {
        if (display == null) return;
        if (display.TakePresses() is var presses && presses > 0) CountPresses(presses);
        if (_untoldPresses == 0 || Stopwatch.GetElapsedTime(_toldAt) < Delay) return;
        for (; _untoldPresses > 0 && Raylib.IsCursorOnScreen(); _untoldPresses--)
        {
            RawInput.Press(0, point);
            RawInput.Lift(0);
        }
        _untoldPresses = 0;
    }

    /// <summary>Those that the display told of, less those that the window did.</summary>
    private void CountPresses(int more)
    {
        _untoldPresses += more;
        _toldAt = Stopwatch.GetTimestamp();
    }

    private void PollKeys()
    {
        foreach ((KeyboardKey theirs, Key ours) in Keys)
        {
            if (Raylib.IsKeyDown(theirs))
            {
                if (_down.Add(theirs) || Raylib.IsKeyPressedRepeat(theirs)) RawInput.KeyDown(ours);
            }
            else if (_down.Remove(theirs))
            {
                RawInput.KeyUp(ours);
            }
        }
        // Keys that went down and up again since the last time.
        for (int key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
        {
            int at = Array.FindIndex(Keys, k => k.Theirs == (KeyboardKey)key);
            if (at < 0 || _down.Contains(Keys[at].Theirs)) continue;
            RawInput.KeyDown(Keys[at].Ours);
            RawInput.KeyUp(Keys[at].Ours);
        }
        for (int letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
            RawInput.Type(char.ConvertFromUtf32(letter));
    }

    /// <summary>From the window's units, counted from above, to pixels from below.</summary>
    private static Vector2 ToScreen(System.Numerics.Vector2 point) => new(
        point.X * Screen.Width / Raylib.GetScreenWidth(), Screen.Height - point.Y * Screen.Height / Raylib.GetScreenHeight());

    private static (KeyboardKey, Key)[] MapKeys()
    {
        List<(KeyboardKey, Key)> keys =
        [
            (KeyboardKey.LeftShift, Key.Shift), (KeyboardKey.LeftControl, Key.Control), (KeyboardKey.LeftAlt, Key.Alt),
            (KeyboardKey.LeftSuper, Key.Command), (KeyboardKey.KpEnter, Key.Enter),
            (KeyboardKey.RightShift, Key.Shift), (KeyboardKey.RightControl, Key.Control),
        ];
        for (int i = 0; i < 10; i++) keys.Add((KeyboardKey.Zero + i, Key.Digit0 + i));
        // All others go by the same name.
        foreach (Key key in Enum.GetValues<Key>())
            if (key != Key.None && Enum.TryParse(key.ToString(), out KeyboardKey same)) keys.Add((same, key));
        return [.. keys];
    }
}
