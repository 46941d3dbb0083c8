using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>Knocks its object out of its place, rotation or size; it swings back to rest.</summary>
public sealed class MonoPunch : AMonoTweenAnim<PunchConfig>
{
    private Vector3 _prevPosition, _prevEuler, _prevScale;

    protected override void DoRun()
    {
        if (Knocks(TransformProperty.Position))
        {
            _prevPosition = Transform.LocalPosition;
            SetupTween(Transform.TweenPunchPosition(AnimConfig.amountPosition, Duration, AnimConfig.vibrato, AnimConfig.elasticity));
        }
        if (Knocks(TransformProperty.Rotation))
        {
            _prevEuler = Transform.LocalEulerAngles;
            SetupTween(Transform.TweenPunchRotation(AnimConfig.amountRotation, Duration, AnimConfig.vibrato, AnimConfig.elasticity));
        }
        if (Knocks(TransformProperty.Scale))
        {
            _prevScale = Transform.LocalScale;
            SetupTween(Transform.TweenPunchScale(AnimConfig.amountScale, Duration, AnimConfig.vibrato, AnimConfig.elasticity));
        }
    }

    protected override void DoRevert()
    {
        base.DoRevert();
        if (Knocks(TransformProperty.Position)) Transform.LocalPosition = _prevPosition;
        if (Knocks(TransformProperty.Rotation)) Transform.LocalEulerAngles = _prevEuler;
        if (Knocks(TransformProperty.Scale)) Transform.LocalScale = _prevScale;
    }

    private bool Knocks(TransformProperty property) => AnimConfig.transformProperty.Contains(property);
}

public class PunchConfig : ConfigAnim
{
    /// <summary>How often it swings.</summary>
    public int vibrato = 8;

    /// <summary>How far it swings to the other side; 0 for never.</summary>
    public float elasticity = 1;
    public TransformProperty transformProperty = TransformProperty.Scale;
    public Vector3 amountPosition = Vector3.One;
    public Vector3 amountRotation = Vector3.One;
    public Vector3 amountScale = Vector3.One;
}
