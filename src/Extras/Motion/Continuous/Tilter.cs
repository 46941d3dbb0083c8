using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>Leans to one side and the other.</summary>
public sealed class Tilter : AFrameAnim
{
    public Vector3 axis = Vector3.Forward;

    /// <summary>Degrees to each side.</summary>
    public float range = 10;

    /// <summary>How fast it swings: 360 for once a second.</summary>
    public float speed = 30;

    /// <summary>Lets the curve of the easing set in.</summary>
    public bool easing;
    public float easeTimeMult = 4;

    private Vector3 _cachedEul;
    private float _t;

    protected override void Begin() => (_cachedEul, _t) = (trans.LocalEulerAngles, 0);

    protected override void Revert() => trans.LocalEulerAngles = _cachedEul;

    protected override void DoAnim(float step)
    {
        float angle = range * MathF.Sin(float.DegreesToRadians(_t * speed));
        if (easing) angle *= easeCurve.At(_t * easeTimeMult);
        trans.LocalEulerAngles = _cachedEul + axis * angle;
        _t += step;
    }
}
