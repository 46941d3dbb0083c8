using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>Moves a little in every frame, or in every fixed step.</summary>
public abstract class AFrameAnim : AContinuousAnim
{
    public bool fixedUpdate;

    /// <param name="step">Seconds, at the speed of this motion.</param>
    protected abstract void DoAnim(float step);

    protected override void OnUpdate()
    {
        if (!fixedUpdate) DoAnim((realtime ? FrameTime.RealStep : FrameTime.Step) * speedScale);
    }

    protected override void OnFixedUpdate()
    {
        if (fixedUpdate) DoAnim((realtime ? FrameTime.RealFixedStep : FrameTime.FixedStep) * speedScale);
    }
}
