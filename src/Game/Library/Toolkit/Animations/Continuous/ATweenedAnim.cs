using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>Moves once, or several times, from one state to another. Its tweens go by the component as their identifier.</summary>
public abstract class ATweenedAnim : AContinuousAnim
{
    /// <summary>Seconds.</summary>
    public float time = 0.35f;
    public float delay;
    public DesignerEvent onStart = new();
    public DesignerEvent onComplete = new();

    public override void SetSpeed(float f)
    {
        base.SetSpeed(f);
        List<Tween> tweens = Lend<List<Tween>>.Take();
        Tweens.FindAll(this, tweens);
        foreach (Tween tween in tweens) tween.TimeScale = f;
        Lend<List<Tween>>.Return(tweens);
    }

    protected override void Revert() => Tweens.Kill(this);

    protected void Play<T>(Tween<T> tween, int loops = 1) where T : struct => tween
        .Ease(easeCurve).Loop(loops).Delay(delay).RealTime(realtime).Speed(speedScale)
        .Id(this).Link(Object).OnStarted(onStart.Invoke).OnCompleted(onComplete.Invoke);
}
