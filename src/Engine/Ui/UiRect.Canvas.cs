namespace Engine;

// The rectangle's place in the interface: its canvas, and what stands on it for everything below.
public sealed partial class UiRect
{
    private UiCanvas? _ownCanvas;

    /// <summary>The nearest canvas at or above the rectangle.</summary>
    public UiCanvas? Canvas { get; private set; }

    /// <summary>The outermost canvas at or above the rectangle.</summary>
    public UiCanvas? RootCanvas { get; private set; }

    /// <summary>The canvas that stands on this very rectangle, on or off.</summary>
    public UiCanvas? OwnCanvas
    {
        get => _ownCanvas;
        internal set
        {
            _ownCanvas = value;
            RefreshCanvas();
        }
    }

    /// <summary>The group that stands on this very rectangle, if it is on.</summary>
    public UiGroup? OwnGroup { get; internal set; }

    /// <summary>The mask that stands on this very rectangle, if it is on.</summary>
    public UiMask? OwnMask { get; internal set; }

    private void RefreshCanvas()
    {
        UiRect? parent = ParentRect;
        UiCanvas? canvas = _ownCanvas ?? parent?.Canvas, root = parent?.RootCanvas ?? _ownCanvas;
        if (canvas == Canvas && root == RootCanvas) return;
        (Canvas, RootCanvas) = (canvas, root);
        for (int i = 0; i < Children.Count; i++) (Children[i] as UiRect)?.RefreshCanvas();
        Callbacks.Tell(Object, Callback.CanvasChanged, static c => c.OnCanvasChanged());
    }

    /// <summary>
    /// The point of the rectangle's own plane that shows at a screen point; its pivot if it is seen from the edge or has
    /// no size.
    /// </summary>
    public Vector2 PointFromScreen(Vector2 screenPoint) => ToScreen.FindBehind(screenPoint, out Vector2 point) ? point : default;

    public Vector2 PointToScreen(Vector2 point) => (Vector2)ToScreen.ProjectPoint(point);

    private Matrix4 ToScreen => RootCanvas is { Mode: not CanvasMode.Overlay } canvas ? canvas.ToScreen * ToWorld : ToWorld;
}
