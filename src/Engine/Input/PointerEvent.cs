namespace Engine;

/// <summary>What a pointer does to the interface: a finger, or the mouse, pressed or not. Good only during the call.</summary>
public sealed class PointerEvent
{
    /// <summary>The finger on the interface; null while the mouse only hovers.</summary>
    public Finger? Finger { get; internal set; }

    /// <summary>The foremost thing under the pointer; whoever is called may stand above it.</summary>
    public SceneObject? Target { get; internal set; }

    /// <summary>The screen point.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>How far the finger has just moved, in pixels.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>How far the wheel turned, in notches; above zero away from the player.</summary>
    public float Notches { get; internal set; }

    /// <summary>How far the wheel tilted, or two fingers slid to the side on a touchpad; above zero to the left.</summary>
    public float Sideways { get; internal set; }
}
