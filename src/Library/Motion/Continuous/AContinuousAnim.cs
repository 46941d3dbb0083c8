using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>Moves an object for as long as it is enabled, then puts it back as it was.</summary>
public abstract class AContinuousAnim : SceneComponent
{
    /// <summary>What is moved; the own object if left out.</summary>
    public Transform? target;

    /// <summary>Runs on whatever the speed of the game.</summary>
    public bool realtime;
    public float speedScale = 1;

    /// <summary>The part of the way for each part of the time.</summary>
    public Curve easeCurve = new(new(0, 0), new CurveKey(1, 1));

    protected Transform trans => target.OrNull() ?? Transform;

    public void TurnOn() => Enabled = true;

    public void TurnOff() => Enabled = false;

    public void SetSpeed(float f)
    {
        speedScale = f;
        UpdateTweensTimeScale();
    }

    /// <summary>Remembers how things stand and sets off. Tweens that it starts have this component as their identifier.</summary>
    protected abstract void Begin();

    protected abstract void Revert();

    protected override void OnEnabled()
    {
        Begin();
        UpdateTweensTimeScale();
    }

    protected override void OnDisabled() => Revert();

    private void UpdateTweensTimeScale()
    {
        List<Tween> own = Lend<List<Tween>>.Take();
        Tweens.FindAll(this, own);
        foreach (Tween tween in own) tween.TimeScale = speedScale;
        Lend<List<Tween>>.Return(own);
    }
}
