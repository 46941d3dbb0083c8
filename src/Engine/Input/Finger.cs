namespace Engine;

/// <summary>A finger on the screen, or the mouse while its button is down. Points count from the lower left, in pixels.</summary>
public sealed class Finger
{
    internal Finger(int id, Vector2 position) => (Id, StartPosition, PreviousPosition, Position) = (id, position, position, position);

    /// <summary>The first finger and the mouse are 0.</summary>
    public int Id { get; }

    public Vector2 StartPosition { get; }

    /// <summary>Where it was in the last frame.</summary>
    public Vector2 PreviousPosition { get; internal set; }

    public Vector2 Position { get; internal set; }

    /// <summary>Seconds since it went down; 0 in its first frame.</summary>
    public float Age { get; internal set; }

    /// <summary>Left the screen in this frame, and is gone in the next.</summary>
    public bool IsLifted { get; internal set; }

    /// <summary>Went down on something of the interface.</summary>
    public bool BeganOverInterface { get; internal set; }

    /// <summary>Lifted in this frame, soon and close to where it went down.</summary>
    [DeclaredOnly]
    public bool IsTap => false;

    /// <summary>Has covered a good distance quickly, in this frame for the first time.</summary>
    [DeclaredOnly]
    public bool IsSwipe => false;
}
