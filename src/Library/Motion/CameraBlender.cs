using Engine;

namespace OstrelExtra;

/// <summary>Shows what a camera between two others would see.</summary>
public sealed class CameraBlender : SceneComponent
{
    /// <summary>The camera that is placed; the other two only say how.</summary>
    public SceneCamera? target;
    public SceneCamera? cam1, cam2;

    private Tween<float>? _tween;

    /// <summary>0 is the first camera, 1 the second.</summary>
    [field: Authored] public float Blend
    {
        get;
        set
        {
            field = value;
            UpdateBlend();
        }
    }

    /// <summary>Takes over where the two cameras are now.</summary>
    public void UpdateBlend()
    {
        if (!target.Exists() || !cam1.Exists() || !cam2.Exists()) return;
        float w = Math.Clamp(Blend, 0, 1);
        target.Transform.SetPlace(
            Vector3.Lerp(cam1.Transform.Position, cam2.Transform.Position, w),
            Quaternion.Slerp(cam1.Transform.Rotation, cam2.Transform.Rotation, w));
        target.FieldOfView = float.Lerp(cam1.FieldOfView, cam2.FieldOfView, w);
        target.HalfHeight = float.Lerp(cam1.HalfHeight, cam2.HalfHeight, w);
        target.Near = float.Lerp(cam1.Near, cam2.Near, w);
        target.Far = float.Lerp(cam1.Far, cam2.Far, w);
    }

    /// <summary>Runs from the present blend to another.</summary>
    public void BlendTo(float f, float duration, Action? onUpdate = null, Action? onComplete = null)
    {
        _tween ??= Tween.Value(() => Blend, value => Blend = value, f, duration).Keep().Id(this).Link(this);
        _tween.To(f, duration).OnMoved(onUpdate).OnCompleted(onComplete);
    }

    public void ClearBlendTween() => _tween?.IsPaused = true;

    public void ToggleTarget(bool on) => target.OrNull()?.Enabled = on;

    protected override void OnEnabled() => UpdateBlend();
}
