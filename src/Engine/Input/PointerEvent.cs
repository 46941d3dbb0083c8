namespace Engine;

/// <summary>What a pointer does to the interface: a finger, or the mouse, pressed or not.</summary>
public sealed class PointerEvent
{
    /// <summary>The finger on the interface; null while the mouse only hovers.</summary>
    public Finger? Finger { get; internal set; }

    /// <summary>The foremost thing that was hit; whoever is called may stand above it.</summary>
    public SceneObject? Target { get; internal set; }

    /// <summary>The screen point.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Where the finger went down, as a screen point.</summary>
    public Vector2 PressPosition { get; internal set; }

    /// <summary>How far a drag has come since its last event, in pixels.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>How far the wheel turned, in notches; above zero away from the player.</summary>
    public float Notches { get; internal set; }
}
