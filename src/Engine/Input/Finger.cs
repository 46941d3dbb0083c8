namespace Engine;

/// <summary>A finger on the screen, or the mouse while its button is down. Points count from the lower left, in pixels.</summary>
public sealed class Finger
{
    private const float TapSeconds = 0.3f, SwipeSeconds = 0.25f;

    // In units of the interface.
    private const float DragUnits = 12, SwipeUnits = 60;

    private readonly double _start = FrameTime.RealSeconds;
    private readonly int _startFrame = FrameTime.Frame;
    private bool _hasSwiped;

    internal Finger(int id, Vector2 position, bool overInterface)
    {
        Id = id;
        StartPosition = PreviousPosition = Position = position;
        BeganOverInterface = overInterface;
    }

    /// <summary>The first finger and the mouse are 0.</summary>
    public int Id { get; }

    public Vector2 StartPosition { get; }

    /// <summary>Where the finger was in the last frame.</summary>
    public Vector2 PreviousPosition { get; private set; }

    public Vector2 Position { get; internal set; }

    /// <summary>Went down in this frame.</summary>
    public bool IsNew => _startFrame == FrameTime.Frame;

    /// <summary>Seconds since it went down; 0 in its first frame.</summary>
    public float Age { get; private set; }

    /// <summary>Left the screen in this frame, and is gone in the next.</summary>
    public bool IsLifted { get; internal set; }

    /// <summary>Went down on something of the interface.</summary>
    public bool BeganOverInterface { get; }

    /// <summary>Lifted in this frame, soon and close to where it went down.</summary>
    public bool IsTap { get; private set; }

    /// <summary>Has covered a good distance quickly; true in one frame only.</summary>
    public bool IsSwipe { get; private set; }

    /// <summary>Has been too far from where it went down for a click.</summary>
    public bool IsDragging { get; private set; }

    private bool HasMoved(float units) => (Position - StartPosition).Length >= units * Screen.Scale;

    internal void BeginFrame()
    {
        PreviousPosition = Position;
        Age = (float)(FrameTime.RealSeconds - _start);
        IsSwipe = false;
    }

    internal void MoveTo(Vector2 position)
    {
        Position = position;
        IsDragging |= HasMoved(DragUnits);
        if (_hasSwiped || Age > SwipeSeconds || !HasMoved(SwipeUnits)) return;
        IsSwipe = _hasSwiped = true;
    }

    /// <param name="held">The seconds that it really took; frames can be slower than a tap.</param>
    internal void Lift(double? held)
    {
        IsLifted = true;
        IsTap = (held ?? Age) <= TapSeconds && !HasMoved(DragUnits);
    }
}
