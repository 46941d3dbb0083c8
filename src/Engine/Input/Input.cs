namespace Engine;

/// <summary>What the player's fingers and keys do in this frame.</summary>
public static class Input
{
    /// <summary>In the order in which they went down, those that lifted in this frame included.</summary>
    [DeclaredOnly]
    public static IReadOnlyList<Finger> Fingers => [];

    /// <summary>The mouse, pressed or not; else where the first finger was last.</summary>
    [DeclaredOnly]
    public static Vector2 Pointer => default;

    /// <summary>What Enter and Escape are meant for: the control that was pressed last.</summary>
    [DeclaredOnly]
    public static SceneObject? Focus { get; set; }

    /// <summary>The player wants to go back.</summary>
    public static bool Back => WentDown(Key.Escape);

    [DeclaredOnly]
    public static bool IsDown(Key key) => false;

    /// <summary>In this frame.</summary>
    [DeclaredOnly]
    public static bool WentDown(Key key) => false;

    /// <summary>In this frame.</summary>
    [DeclaredOnly]
    public static bool WentUp(Key key) => false;

    /// <summary>What the keys of this frame write.</summary>
    [DeclaredOnly]
    public static string TypedText => "";

    /// <summary>Whether something of the interface would take a finger at a screen point.</summary>
    [DeclaredOnly]
    public static bool IsOverInterface(Vector2 screenPoint) => false;

    [DeclaredOnly]
    internal static void Run() { }
}
