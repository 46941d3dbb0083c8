using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>Moves something for as long as it is enabled. Then everything is as it was before.</summary>
public abstract class AContinuousAnim : SceneComponent
{
    /// <summary>What is moved; its own object, if left out.</summary>
    public Transform? target;

    /// <summary>Whatever the speed of the game.</summary>
    public bool realtime;

    public bool fixedUpdate;
    public float speedScale = 1;

    /// <summary>The way covered at each part of the time, both 0 to 1.</summary>
    public Curve easeCurve = new(new CurveKey(0, 0), new CurveKey(1, 1));

    protected Transform trans => target.OrNull() ?? Transform;

    protected float deltaTime => (fixedUpdate, realtime) switch
    {
        (true, true) => FrameTime.RealFixedStep,
        (true, false) => FrameTime.FixedStep,
        (false, true) => FrameTime.RealStep,
        _ => FrameTime.Step,
    };

    public void TurnOn() => Enabled = true;

    public void TurnOff() => Enabled = false;

    public void SetSpeed(float f)
    {
        speedScale = f;
        UpdateTweensTimeScale();
    }

    /// <summary>Remembers how things are. Tweens that it starts have this component as their identifier.</summary>
    protected abstract void Begin();

    /// <summary>Brings back how things were.</summary>
    protected abstract void Revert();

    /// <summary>Called in every frame or fixed step.</summary>
    protected virtual void DoAnim() { }

    protected override void OnEnabled()
    {
        Begin();
        UpdateTweensTimeScale();
    }

    protected override void OnDisabled() => Revert();

    protected override void OnUpdate()
    {
        if (!fixedUpdate) DoAnim();
    }

    protected override void OnFixedUpdate()
    {
        if (fixedUpdate) DoAnim();
    }

    private void UpdateTweensTimeScale()
    {
        List<Tween> own = Lend<List<Tween>>.Take();
        Tweens.FindAll(this, own);
        foreach (Tween tween in own) tween.TimeScale = speedScale;
        Lend<List<Tween>>.Return(own);
    }
}
