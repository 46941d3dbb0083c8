namespace Engine;

/// <summary>Moves its content behind its viewport: by finger, wheel, or code.</summary>
public sealed class UiScroll : SceneComponent
{
    [Authored] private UiRect? _viewport;
    [Authored] private UiRect? _content;
    [Authored] private bool _horizontal = true;
    [Authored] private bool _vertical = true;
    [Authored] private bool _inertia = true;
    [Authored] private float _deceleration = 0.135f;
    [Authored] private DesignerEvent<Vector2> _moved = new();

    /// <summary>Where nothing is set, the own rectangle.</summary>
    public UiRect? Viewport { get => _viewport; set => _viewport = value; }
    public UiRect? Content { get => _content; set => _content = value; }
    public bool Horizontal { get => _horizontal; set => _horizontal = value; }
    public bool Vertical { get => _vertical; set => _vertical = value; }

    /// <summary>Rolls on when a finger lets go.</summary>
    public bool Inertia { get => _inertia; set => _inertia = value; }

    /// <summary>What a second of rolling leaves of the velocity.</summary>
    public float Deceleration { get => _deceleration; set => _deceleration = value; }

    /// <summary>0 is left or bottom, 1 right or top; 0 where there is nothing to scroll. May be set before the content has its size.</summary>
    [DeclaredOnly]
    public Vector2 Position { get; set; }

    /// <summary>Units of the interface in a second.</summary>
    [DeclaredOnly]
    public Vector2 Velocity { get; set; }

    [DeclaredOnly]
    public bool IsDragged => false;

    /// <summary>Hands over the new position, once in a frame.</summary>
    public DesignerEvent<Vector2> Moved => _moved;

    /// <summary>A finger took hold of the content, and let go.</summary>
    [DeclaredOnly]
    public event Action? DragBegan { add { } remove { } }

    [DeclaredOnly]
    public event Action? DragEnded { add { } remove { } }

    /// <summary>Ends rolling at once.</summary>
    [DeclaredOnly]
    public void Stop() { }

    /// <summary>Moves the content by some units of the interface, as a wheel does.</summary>
    [DeclaredOnly]
    public void ScrollBy(Vector2 units) { }
}
