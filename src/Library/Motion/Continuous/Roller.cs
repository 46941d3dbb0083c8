using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>Rolls over, rests, and rolls over again.</summary>
public sealed class Roller : AContinuousAnim
{
    /// <summary>How far it turns each time; a full turn is 360.</summary>
    public Vector3 angle = new(0, 0, 360);

    /// <summary>Seconds for one roll.</summary>
    public float singleDuration = 1;

    /// <summary>Seconds between two.</summary>
    public float interval = 1;

    /// <summary>−1 without end.</summary>
    public int loopCount = -1;
    public Ease ease = Ease.OutQuad;

    private Vector3 _cachedEul;

    protected override void Begin()
    {
        _cachedEul = trans.LocalEulerAngles;
        Tween<Vector3> roll = Tween.Value(() => trans.LocalEulerAngles, angles => trans.LocalEulerAngles = angles, angle, singleDuration);
        Tween.Sequence()
            .Append(roll.Relative().Ease(ease))
            .Pause(interval)
            .Loop(loopCount, LoopKind.Grow)
            .RealTime(realtime).Id(this).Link(Object);
    }

    protected override void Revert()
    {
        Tweens.Kill(this);
        trans.LocalEulerAngles = _cachedEul;
    }
}
