namespace Engine;

/// <summary>
/// Where fingers, mouse and keys come in: from the window, or from a test in the player's place. All of it counts in
/// the next frame, in order. Points count from the lower left of the screen, in pixels.
/// </summary>
public static class RawInput
{
    [RunState] private static List<RawEvent> _waiting = [], _taken = [];

    /// <summary>A finger goes down; the mouse button is finger 0.</summary>
    /// <param name="time">When it was, by <see cref="System.Diagnostics.Stopwatch"/>; if left out, in the next frame.</param>
    public static void Press(int finger, Vector2 point, long? time = null) => _waiting.Add(new(RawEventKind.Press, finger, point, Time: time));

    /// <summary>A finger slides, or the mouse moves as finger 0, pressed or not.</summary>
    public static void Move(int finger, Vector2 point) => _waiting.Add(new(RawEventKind.Move, finger, point));

    /// <param name="held">For how many seconds it was down; if left out, as many as the frames since then took.</param>
    public static void Lift(int finger, double? held = null) => _waiting.Add(new(RawEventKind.Lift, finger, Held: held));

    /// <summary>Turns the mouse wheel; above zero away from the player.</summary>
    /// <param name="sideways">What a touchpad or a wheel that tilts adds; above zero to the left.</param>
    public static void TurnWheel(float notches, float sideways = 0) => _waiting.Add(new(RawEventKind.Wheel, Notches: notches, Sideways: sideways));

    /// <summary>A key goes down, or is still down and repeats.</summary>
    public static void KeyDown(Key key) => _waiting.Add(new(RawEventKind.KeyDown, Stroke: new(key, "")));

    public static void KeyUp(Key key) => _waiting.Add(new(RawEventKind.KeyUp, Stroke: new(key, "")));

    /// <summary>Types what the keys write, as the keyboard's language has it.</summary>
    public static void Type(string text) => _waiting.Add(new(RawEventKind.Type, Stroke: new(Key.None, text)));

    /// <summary>Taps the middle of an object of the interface, or of a thing in the world as the main camera shows it.</summary>
    public static void Click(SceneObject thing)
    {
        Press(0, MiddleOf(thing));
        Lift(0);
    }

    private static Vector2 MiddleOf(SceneObject thing)
    {
        if (thing.UiRect is { } rect) return rect.PointToScreen(rect.Rect.Center);
        Vector3 middle = thing.GetInChildren<Collider>()?.Bounds.Center ?? thing.Transform.Position;
        return (Vector2)(SceneCamera.Main ?? throw new InvalidOperationException("No camera shows the world.")).WorldToScreen(middle);
    }

    /// <summary>Taps the middle of the first visible object of that id, or of one at a path below it, such as <c>card/accept</c>.</summary>
    public static void Click(string id)
    {
        int slash = id.IndexOf('/');
        foreach (Scene scene in Scenes.All)
            foreach (SceneObject root in scene.Roots)
                if (Find(root, slash < 0 ? id : id[..slash], slash < 0 ? null : id[(slash + 1)..]) is { } found)
                {
                    Click(found);
                    return;
                }
        throw new ArgumentException($"Nothing visible is called \"{id}\".");
    }

    private static SceneObject? Find(SceneObject at, string name, string? path)
    {
        if (!at.ActiveInScene) return null;
        if (at.Name == name && (path == null ? at : at.Find(path)) is { ActiveInScene: true } match) return match;
        foreach (Transform child in at.Transform.Children)
            if (Find(child.Object, name, path) is { } found) return found;
        return null;
    }

    /// <summary>Hands over what has come in; what comes from now on waits for the next frame.</summary>
    internal static List<RawEvent> Take()
    {
        _taken.Clear();
        (_waiting, _taken) = (_taken, _waiting);
        return _taken;
    }
}

internal enum RawEventKind { Press, Move, Lift, Wheel, KeyDown, KeyUp, Type }

internal readonly record struct RawEvent(
    RawEventKind Kind, int Finger = 0, Vector2 Point = default, float Notches = 0, float Sideways = 0, KeyStroke Stroke = default, double? Held = null,
    long? Time = null);
