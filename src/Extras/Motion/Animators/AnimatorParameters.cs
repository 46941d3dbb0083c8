using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>Lets events set one parameter of an animator on its object or below.</summary>
public sealed class AnimatorParamSetter : SceneComponent
{
    public string paramName = "";

    private StateAnimator? _animator;

    public void SetBool(bool b) => SetFloat(b ? 1 : 0);

    public void SetInt(int i) => SetFloat(i);

    public void SetFloat(float f) => this.AutoGetAndCache(ref _animator)?.SetParameter(paramName, f);
}

/// <summary>Gives a parameter of the animator beside it any number from 0 to 1, so that a crowd does not move in step.</summary>
public sealed class AnimatorRandomOffset : SceneComponent
{
    public string paramName = "cycleOffset";

    protected override void OnStarted() => Get<StateAnimator>()?.SetParameter(paramName, GameRandom.Value);
}

/// <summary>Keeps animators in step with another one: their states take the time from a parameter.</summary>
public sealed class AnimatorTimeMatcher : SceneComponent
{
    public StateAnimator? baseAnimator;
    public List<TargetAnimator> targetAnimators = [];

    protected override void OnUpdate()
    {
        if (baseAnimator.OrNull()?.Current() is not { } playing) return;
        foreach (TargetAnimator target in targetAnimators)
            target.animator.OrNull()?.SetParameter(target.paramName, (float)playing.Time);
    }

    public sealed class TargetAnimator
    {
        public StateAnimator? animator;
        public string paramName = "atm_norm_time";
    }
}
