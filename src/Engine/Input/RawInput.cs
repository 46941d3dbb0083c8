namespace Engine;

/// <summary>
/// Where fingers, mouse and keys come in: from the window, or from a test in the player's place. It counts in the next
/// frame, in this order. Points count from the lower left of the screen, in pixels.
/// </summary>
public static class RawInput
{
    /// <summary>A finger goes down; the mouse button is finger 0.</summary>
    [DeclaredOnly]
    public static void Press(int finger, Vector2 point) { }

    /// <summary>A finger slides, or the mouse moves as finger 0, pressed or not.</summary>
    [DeclaredOnly]
    public static void Move(int finger, Vector2 point) { }

    [DeclaredOnly]
    public static void Lift(int finger) { }

    /// <summary>Turns the mouse wheel; above zero away from the player.</summary>
    [DeclaredOnly]
    public static void TurnWheel(float notches) { }

    [DeclaredOnly]
    public static void KeyDown(Key key) { }

    [DeclaredOnly]
    public static void KeyUp(Key key) { }

    /// <summary>What a key writes, as the keyboard's language has it.</summary>
    [DeclaredOnly]
    public static void Type(string text) { }

    /// <summary>Taps the middle of an object by its id or its path below that: of the interface, or else of the world.</summary>
    [DeclaredOnly]
    public static void Click(string id) { }
}
