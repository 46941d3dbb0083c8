/*
 * Tweens evenly from start to end over Duration; each step goes through SetValue, which hands the
 * number to onValue, and a revert sends start the same way.
 */
using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>Runs from one number to another and hands each on.</summary>
public sealed class MonoFloatRun : AMonoTweenAnim<FloatRunConfig>
{
    public float LatestValue { get; private set; }

    public void SetValue(float f)
    {
        // Set first, so that listeners can already read it here.
        LatestValue = f;
        AnimConfig.onValue?.Invoke(f);
    }

    protected override void DoRun() => SetupTween(Tween.Number(AnimConfig.start, AnimConfig.end, Duration, SetValue).Ease(Ease.Linear));

    protected override void DoRevert()
    {
        base.DoRevert();
        SetValue(AnimConfig.start);
    }
}

public class FloatRunConfig : ConfigAnim
{
    public float start;
    public float end = 1;
    public DesignerEvent<float>? onValue = new();
}
