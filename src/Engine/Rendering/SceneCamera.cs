namespace Engine;

/// <summary>
/// Looks along its object's z. Screen points count from the lower left in pixels of the window, viewport points go from 0
/// to 1; their z is the distance from the camera.
/// </summary>
public sealed class SceneCamera : SceneComponent
{
    [RunState] private static readonly List<SceneCamera> On = [];

    [RunState] private static SceneCamera? _shown;
    [RunState] private static bool _isDrawn;

    private float _aspect;

    /// <summary>All that are on, in the order in which they draw.</summary>
    public static IReadOnlyList<SceneCamera> All => On;

    /// <summary>The first that draws to the window.</summary>
    public static SceneCamera? Main
    {
        get
        {
            foreach (SceneCamera camera in On)
                if (camera.Target == null) return camera;
            return null;
        }
    }

    /// <summary>
    /// The window shows what the main one sees. Another place takes longer than a frame, and the last one stays until then. Without a
    /// window there is nothing to wait for.
    /// </summary>
    public static bool IsMainShown => !_isDrawn || _shown == Main;

    /// <summary>Far things look smaller.</summary>
    [field: Authored] public bool Perspective { get; set; }

    /// <summary>Half the height of what is in view, without perspective.</summary>
    [field: Authored] public float HalfHeight { get; set; } = 40;

    /// <summary>The angle from lower to upper edge, with perspective.</summary>
    [field: Authored] public float FieldOfView { get; set; } = 40;

    [field: Authored] public float Near { get; set; } = 0.3f;
    [field: Authored] public float Far { get; set; } = 1000;

    /// <summary>Cameras of higher order draw later.</summary>
    [field: Authored] public int Order
    {
        get;
        set
        {
            field = value;
            Sort();
        }
    }

    /// <summary>Width by height of the picture. It follows the window unless it is set; 0 frees it again.</summary>
    public float Aspect
    {
        get => _aspect > 0 ? _aspect : Target is { Picture: var picture } ? picture.Width / (float)picture.Height : WindowAspect;
        set => _aspect = value;
    }

    /// <summary>Raised after the window's shape has changed.</summary>
    public event Action<SceneCamera>? AspectChanged;

    /// <summary>Draws into this instead of the window.</summary>
    public CameraPicture? Target { get; set; }

    /// <summary>Sees all that the player can bring into view here, but is never shown itself. Null if nobody moves this camera.</summary>
    public SceneCamera? Widest { get; set; }

    /// <summary>The part of the window that it fills.</summary>
    [field: Authored] public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>How far from the camera shadows are drawn.</summary>
    [field: Authored] public float ShadowDistance { get; set; } = 400;

    /// <summary>Leads from the world into the camera's space.</summary>
    public Matrix4 View => Matrix4.Place(Transform.Position, Transform.Rotation, Vector3.One).Inverse;

    /// <summary>From the camera's space to −1 to 1 on each axis, near to far on the last.</summary>
    public Matrix4 Projection
    {
        get
        {
            float depth = Far - Near;
            if (!Perspective)
            {
                return new()
                {
                    M00 = 1 / (HalfHeight * Aspect), M11 = 1 / HalfHeight,
                    M22 = 2 / depth, M23 = -(Far + Near) / depth, M33 = 1,
                };
            }
            float slope = 1 / MathF.Tan(FieldOfView * MathF.PI / 360);
            return new()
            {
                M00 = slope / Aspect, M11 = slope,
                M22 = (Far + Near) / depth, M23 = -2 * Far * Near / depth, M32 = 1,
            };
        }
    }

    private static float WindowAspect => Screen.Width / (float)Screen.Height;

    /// <summary>Whoever draws the window says after each frame whether it shows what the main one sees.</summary>
    public static void TellDrawn(bool isReady)
    {
        _isDrawn = true;
        _shown = isReady ? Main : null;
    }

    public Vector3 WorldToViewport(Vector3 world)
    {
        Vector3 local = View.Point(world);
        Vector2 half = HalfSizeAt(local.Z);
        return new(local.X / half.X / 2 + 0.5f, local.Y / half.Y / 2 + 0.5f, local.Z);
    }

    public Vector3 ViewportToWorld(Vector3 viewport)
    {
        Vector2 half = HalfSizeAt(viewport.Z);
        Vector3 local = new((viewport.X * 2 - 1) * half.X, (viewport.Y * 2 - 1) * half.Y, viewport.Z);
        return Transform.Position + Transform.Rotation * local;
    }

    public Vector3 ViewportToScreen(Vector3 viewport)
    {
        Vector2 point = (Viewport.Position + (Vector2)viewport * Viewport.Size) * Screen.Size;
        return new(point.X, point.Y, viewport.Z);
    }

    public Vector3 ScreenToViewport(Vector3 screen)
    {
        Vector2 point = ((Vector2)screen / Screen.Size - Viewport.Position) / Viewport.Size;
        return new(point.X, point.Y, screen.Z);
    }

    public Vector3 WorldToScreen(Vector3 world) => ViewportToScreen(WorldToViewport(world));

    public Vector3 ScreenToWorld(Vector3 screen) => ViewportToWorld(ScreenToViewport(screen));

    public Ray ViewportRay(Vector2 viewport)
    {
        Vector3 from = ViewportToWorld(new(viewport.X, viewport.Y, Near));
        return new(from, ViewportToWorld(new(viewport.X, viewport.Y, Near + 1)) - from);
    }

    public Ray ScreenRay(Vector2 screen) => ViewportRay((Vector2)ScreenToViewport(screen));

    /// <summary>Whether any of the box can be in view; near a corner of the view it may say so of one just outside.</summary>
    public bool Sees(Box box)
    {
        Box local = box.Mapped(View);
        if (local.Max.Z < Near || local.Min.Z > Far) return false;
        Vector2 half = HalfSizeAt(local.Max.Z);
        return MathF.Abs(local.Center.X) <= half.X + local.Extents.X && MathF.Abs(local.Center.Y) <= half.Y + local.Extents.Y;
    }

    /// <summary>Half of what is in view at a distance.</summary>
    private Vector2 HalfSizeAt(float distance)
    {
        float height = Perspective ? distance * MathF.Tan(FieldOfView * MathF.PI / 360) : HalfHeight;
        return new(height * Aspect, height);
    }

    protected internal override void OnEnabled()
    {
        On.Add(this);
        Sort();
        Screen.Resized += TellAspect;
    }

    protected internal override void OnDisabled()
    {
        On.Remove(this);
        Screen.Resized -= TellAspect;
    }

    private void TellAspect() => Callbacks.Raise(AspectChanged, this, this);

    private static void Sort()
    {
        // Keeps the order of their coming among equals.
        for (int i = 1; i < On.Count; i++)
            for (int j = i; j > 0 && On[j].Order < On[j - 1].Order; j--) (On[j], On[j - 1]) = (On[j - 1], On[j]);
    }
}
