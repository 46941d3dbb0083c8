using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>Grows and shrinks like a heart, to draw the player's eye.</summary>
public sealed class Pulser : AContinuousAnim
{
    /// <summary>How much larger it becomes.</summary>
    public Vector3 scale = new(0.15f, 0.15f, 0.15f);

    /// <summary>Seconds from one beat to the next.</summary>
    public float time = 0.8f;

    private Vector3 _cachedScale;
    private float _t;

    protected override void Begin()
    {
        _cachedScale = trans.LocalScale;
        _t = 0;
    }

    protected override void Revert() => trans.LocalScale = _cachedScale;

    protected override void DoAnim()
    {
        float beat = _t / time, phase = 1 - MathF.Abs(2 * (beat - MathF.Floor(beat)) - 1);
        trans.LocalScale = _cachedScale + scale * Math.Clamp(easeCurve.At(phase), 0, 1);
        _t += deltaTime * speedScale;
    }
}
