namespace Engine;

public enum CanvasMode
{
    /// <summary>On the screen, in front of the world and of all other canvases.</summary>
    Overlay,
    /// <summary>Fills a camera's view at a distance from it.</summary>
    Camera,
    /// <summary>A thing in the world like any other.</summary>
    World,
}

/// <summary>
/// Shows the rectangles below it. The outermost one fills the screen, scaled so that a portrait panel of the design's
/// size always fits. Switched off, it hides them.
/// </summary>
public sealed class UiCanvas : SceneComponent
{
    /// <summary>All canvases that draw on their own, from back to front. Those within them that have no order of their own draw in place.</summary>
    [DeclaredOnly]
    public static IReadOnlyList<UiCanvas> InDrawingOrder => [];

    /// <summary>Only the outermost canvas has a say in it.</summary>
    [DeclaredOnly]
    public CanvasMode Mode { get; set; }

    /// <summary>Higher orders draw later. Within another canvas, setting it takes this one out of its parent's drawing and masks.</summary>
    [DeclaredOnly]
    public int? Order { get; set; }

    /// <summary>How far before the camera it stands.</summary>
    [DeclaredOnly]
    public float PlaneDistance { get; set; } = 100;

    /// <summary>Where nothing is set, the main camera.</summary>
    [DeclaredOnly]
    public SceneCamera? Camera { get; set; }

    /// <summary>Pixels for each unit of the interface.</summary>
    [DeclaredOnly]
    public float Scale => 1;

    /// <summary>Within no other canvas.</summary>
    [DeclaredOnly]
    public bool IsRoot => true;

    /// <summary>Stands in <see cref="InDrawingOrder"/> and not in the drawing of the canvas above.</summary>
    [DeclaredOnly]
    public bool DrawsAlone => true;

    /// <summary>From the world to screen points.</summary>
    [DeclaredOnly]
    public Matrix4 ToScreen => Matrix4.Identity;

    /// <summary>In every frame, when all rectangles have their sizes.</summary>
    [DeclaredOnly]
    public event Action? LayoutFinished { add { } remove { } }

    /// <summary>In every frame, after <see cref="LayoutFinished"/>, when the canvas is ready to be drawn.</summary>
    [DeclaredOnly]
    public event Action? GraphicsFinished { add { } remove { } }
}
