namespace Engine;

/// <summary>
/// Looks along its object's z. Screen points count from the lower left in the units of <c>Screen</c>, viewport points go
/// from 0 to 1; their z is the distance from the camera.
/// </summary>
public sealed class SceneCamera : SceneComponent
{
    /// <summary>All that are on, in the order in which they draw.</summary>
    [DeclaredOnly]
    public static IReadOnlyList<SceneCamera> All => [];

    /// <summary>The first that draws to the window.</summary>
    [DeclaredOnly]
    public static SceneCamera? Main => null;

    /// <summary>Far things look smaller.</summary>
    [DeclaredOnly]
    public bool Perspective { get; set; }

    /// <summary>Half the height of what is in view, without perspective.</summary>
    [DeclaredOnly]
    public float HalfHeight { get; set; } = 40;

    /// <summary>The angle from lower to upper edge, with perspective.</summary>
    [DeclaredOnly]
    public float FieldOfView { get; set; } = 40;

    [DeclaredOnly]
    public float Near { get; set; }

    [DeclaredOnly]
    public float Far { get; set; }

    /// <summary>Cameras of higher order draw later.</summary>
    [DeclaredOnly]
    public int Order { get; set; }

    /// <summary>Width by height of the picture; follows the window.</summary>
    [DeclaredOnly]
    public float Aspect { get; set; } = 9f / 16;

    /// <summary>After the window's shape changed.</summary>
    [DeclaredOnly]
    public event Action<SceneCamera>? AspectChanged { add { } remove { } }

    /// <summary>Draws into this instead of the window.</summary>
    [DeclaredOnly]
    public CameraPicture? Target { get; set; }

    /// <summary>The part of the window that it fills.</summary>
    [DeclaredOnly]
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>How far from the camera shadows are drawn.</summary>
    [DeclaredOnly]
    public float ShadowDistance { get; set; }

    /// <summary>From the world into the camera's space.</summary>
    [DeclaredOnly]
    public Matrix4 View => Matrix4.Identity;

    /// <summary>From the camera's space to −1 to 1 on each axis.</summary>
    [DeclaredOnly]
    public Matrix4 Projection => Matrix4.Identity;

    [DeclaredOnly]
    public Vector3 WorldToViewport(Vector3 world) => default;

    [DeclaredOnly]
    public Vector3 WorldToScreen(Vector3 world) => default;

    [DeclaredOnly]
    public Vector3 ViewportToWorld(Vector3 viewport) => default;

    [DeclaredOnly]
    public Vector3 ScreenToWorld(Vector3 screen) => default;

    [DeclaredOnly]
    public Vector3 ScreenToViewport(Vector3 screen) => default;

    [DeclaredOnly]
    public Vector3 ViewportToScreen(Vector3 viewport) => default;

    [DeclaredOnly]
    public Ray ViewportRay(Vector2 viewport) => default;

    [DeclaredOnly]
    public Ray ScreenRay(Vector2 screen) => default;

    /// <summary>Whether any of the box can be in view.</summary>
    [DeclaredOnly]
    public bool Sees(Box box) => false;
}
