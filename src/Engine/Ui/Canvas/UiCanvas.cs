namespace Engine;

public enum CanvasMode
{
    /// <summary>Drawn on the screen, in front of the world and of all other canvases.</summary>
    Overlay,
    /// <summary>Fills a camera's view at a distance from it.</summary>
    Camera,
    /// <summary>A thing in the world like any other.</summary>
    World,
}

/// <summary>
/// Shows the rectangles below it. The outermost one fills the screen, scaled so that a panel of the design's width always
/// fits. Switched off, it hides them.
/// </summary>
public sealed class UiCanvas : SceneComponent
{
    [Authored] private CanvasMode _mode;
    [Authored] private float _planeDistance = 100;
    [Authored] private SceneCamera? _camera;

    /// <summary>
    /// All canvases that draw on their own, from back to front. Those within them that have no order of their own draw
    /// in place.
    /// </summary>
    public static IReadOnlyList<UiCanvas> InDrawingOrder => Canvases.InDrawingOrder;

    /// <summary>Canvases within others have the mode of the outermost.</summary>
    public CanvasMode Mode { get => Root._mode; set => Set(ref _mode, value); }

    /// <summary>
    /// Higher orders draw later; without one it is 0. A canvas within another that has an order leaves that one's
    /// drawing and masks.
    /// </summary>
    [field: Authored] public int? Order { get; set; }

    /// <summary>How far before the camera it stands.</summary>
    public float PlaneDistance { get => Root._planeDistance; set => Set(ref _planeDistance, value); }

    /// <summary>The camera that shows the canvas; the main one, if none is set.</summary>
    public SceneCamera? Camera { get => Root._camera.OrNull() ?? SceneCamera.Main; set => Set(ref _camera, value); }

    /// <summary>Nothing of the interface behind it is drawn, and nothing behind it is touched, the game neither.</summary>
    [field: Authored] public bool CoversAll { get; set; }

    /// <summary>Within no other canvas.</summary>
    public bool IsRoot => Root == this;

    /// <summary>Has a place in <see cref="InDrawingOrder"/> and none in the drawing of the canvas above.</summary>
    public bool DrawsAlone => Order != null || IsRoot;

    /// <summary>Leads from the world to points of the screen.</summary>
    public Matrix4 ToScreen
    {
        get
        {
            if (Mode == CanvasMode.Overlay || Camera is not { } camera) return Matrix4.Identity;
            Vector3 low = camera.ViewportToScreen(Vector3.Zero), half = (camera.ViewportToScreen(Vector3.One) - low) / 2;
            Matrix4 toScreen = new() { M00 = half.X, M03 = low.X + half.X, M11 = half.Y, M13 = low.Y + half.Y, M22 = 1, M33 = 1 };
            return toScreen * camera.Projection * camera.View;
        }
    }

    /// <summary>In every frame, when all rectangles have their sizes.</summary>
    public event Action? LayoutFinished;

    /// <summary>In every frame, after <see cref="LayoutFinished"/> of all canvases, when they are ready to be drawn.</summary>
    public event Action? GraphicsFinished;

    /// <summary><see cref="Screen.IsMirrored"/>, where it stands on the screen.</summary>
    public bool IsMirrored => Screen.IsMirrored && Mode == CanvasMode.Overlay;

    private UiCanvas Root => UiRect?.RootCanvas ?? this;

    internal void TellLayoutFinished() => Callbacks.Raise(LayoutFinished, this);
    internal void TellGraphicsFinished() => Callbacks.Raise(GraphicsFinished, this);

    /// <summary>Makes the outermost canvas as large as the screen, and puts it there or before its camera.</summary>
    internal void FillView()
    {
        if (Mode == CanvasMode.World || !IsRoot || UiRect is not { } rect) return;
        Vector2 pixels = Screen.Size, size = pixels / Screen.Scale;
        Vector3 low = default, high = pixels;
        Quaternion rotation = Quaternion.Identity;
        if (Mode == CanvasMode.Camera && Camera is { } camera)
        {
            low = camera.ScreenToWorld(new(0, 0, _planeDistance));
            high = camera.ScreenToWorld(new(pixels.X, pixels.Y, _planeDistance));
            rotation = camera.Transform.Rotation;
        }
        float scale = (high - low).Length / size.Length;
        rect.SetSize(size);
        Vector2 pivot = IsMirrored ? new(1 - rect.Pivot.X, rect.Pivot.Y) : rect.Pivot;
        rect.LocalScale = new(IsMirrored ? -scale : scale, scale, scale);
        rect.SetPlace(low + rotation * (pivot * size * scale), rotation);
    }

    private void Set<T>(ref T field, T value)
    {
        field = value;
        if (IsOn) FillView();
    }

    // Children that wake up after it find the canvas in its place.
    protected internal override void OnCreated()
    {
        UiRect?.OwnCanvas = this;
        FillView();
    }

    protected internal override void OnEnabled()
    {
        Canvases.Add(this);
        FillView();
    }

    protected internal override void OnDisabled() => Canvases.Remove(this);

    protected internal override void OnDestroyed()
    {
        UiRect?.OwnCanvas = null;
    }

    protected internal override void OnParentChanged() => FillView();
}
