using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>Fits what a camera sees to the shape of the window, so that a wanted area is always in sight.</summary>
public sealed class CameraMaintainer : SceneComponent
{
    /// <summary>Half the wanted width and height, for a camera without perspective.</summary>
    public Vector2 orthoSize = new(9, 16);

    /// <summary>The wanted width and height as angles, for a camera with perspective.</summary>
    public Vector2 perspFOV = new(40, 60);

    /// <summary>Fills the window with the area and cuts off what is too much, in place of showing all of it.</summary>
    public bool isMax;

    private SceneCamera? _cam;

    /// <summary>Shows so much more, or less.</summary>
    [field: Authored] public float Scale
    {
        get;
        set
        {
            field = value;
            MaintainCamera();
        }
    } = 1;

    public void MaintainCamera()
    {
        if (this.AutoGetAndCache(ref _cam) is not { } camera || !float.IsNormal(camera.Aspect)) return;
        if (camera.Perspective) camera.FieldOfView = Scale * Pick(perspFOV.Y, HeightOf(perspFOV.X, camera.Aspect));
        else camera.HalfHeight = Scale * Pick(orthoSize.Y, orthoSize.X / camera.Aspect);
    }

    /// <summary>Takes over what another one wants to see.</summary>
    /// <param name="time">Seconds until it is reached; the tween is returned.</param>
    /// <param name="apply">Fits the camera on the way, between the two callbacks.</param>
    public Tween? CopyAnother(
        CameraMaintainer other, float time = 0, bool apply = true, Action? preMaintain = null, Action? postMaintain = null)
    {
        Tweens.Kill(this);
        isMax = other.isMax;
        if (time > 0)
        {
            return Tween.Sequence()
                .Append(Tween.Value(() => orthoSize, value => orthoSize = value, other.orthoSize, time))
                .Join(Tween.Value(() => perspFOV, value => perspFOV = value, other.perspFOV, time))
                .Id(this).Link(this).OnMoved(Apply);
        }
        (orthoSize, perspFOV) = (other.orthoSize, other.perspFOV);
        Apply();
        return null;

        void Apply()
        {
            if (!apply) return;
            preMaintain?.Invoke();
            MaintainCamera();
            postMaintain?.Invoke();
        }
    }

    protected override void OnEnabled()
    {
        MaintainCamera();
        _cam?.AspectChanged += OnAspectChanged;
    }

    protected override void OnDisabled() => _cam?.AspectChanged -= OnAspectChanged;

    private void OnAspectChanged(SceneCamera camera) => MaintainCamera();

    private float Pick(float one, float other) => isMax ? MathF.Min(one, other) : MathF.Max(one, other);

    /// <summary>The angle from top to bottom that goes with one from left to right.</summary>
    private static float HeightOf(float width, float aspect) =>
        2 * float.RadiansToDegrees(MathF.Atan(MathF.Tan(float.DegreesToRadians(width) / 2) / aspect));
}
