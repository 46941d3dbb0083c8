using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>Moves once, or several times, from one state to another.</summary>
public abstract class ATweenedAnim : AContinuousAnim
{
    /// <summary>Seconds.</summary>
    public float time = 0.35f;
    public float delay;
    public DesignerEvent onStart = new();
    public DesignerEvent onComplete = new();

    protected override void Revert() => Tweens.Kill(this);

    protected void Play<T>(Tween<T> tween, int loops = 1) where T : struct => tween
        .Ease(easeCurve).Loop(loops).Delay(delay).RealTime(realtime)
        .Id(this).Link(Object).OnStarted(onStart.Invoke).OnCompleted(onComplete.Invoke);
}
