using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>A motion made of tweens, which go by the component as their identifier.</summary>
public abstract class AMonoTweenAnim : AMonoAnim
{
    public ConfigTween? tweenConfig = new();

    private readonly List<Tween> _tweens = [];

    public object TweenID => this;
    public ConfigTween? TweenConfig => tweenConfig;

    /// <summary>The tweens set up since the last return or stop.</summary>
    public IReadOnlyList<Tween> Tweens => _tweens;

    /// <summary>Makes a tween one of this motion. It raises the start and the end.</summary>
    /// <param name="hasFrom">Between two given values, nothing is relative.</param>
    public Tween<T> SetupTween<T>(Tween<T> tween, bool hasFrom = false) where T : struct
    {
        if (!_tweens.Contains(tween)) _tweens.Add(tween);
        if (tweenConfig is { } config)
        {
            tween.Loop(config.loops, config.loopType).Step(config.updateType).RealTime(config.realTime);
            if (config.relative && !hasFrom) tween.Relative();
            if (config.easing is { type: EaseType.Curve } curved) tween.Ease(curved.curve);
            if (config.easing is { type: EaseType.Ease } eased) tween.Ease(eased.ease);
            if (config.delay > 0) tween.Delay(config.delay);
        }
        return tween.Id(this).Link(Object).OnStarted(InvokeOnStart).OnCompleted(InvokeOnComplete);
    }

    public override void Pause()
    {
        foreach (Tween tween in _tweens) tween.IsPaused = true;
    }

    public override void Resume()
    {
        foreach (Tween tween in _tweens) tween.IsPaused = false;
    }

    protected override void DefaultOnRun() { }

    protected override void DoRevert() => DoStop();

    protected override void DoStop()
    {
        foreach (Tween tween in _tweens) tween.Kill();
        _tweens.Clear();
    }
}

/// <summary>A motion with settings of its own.</summary>
public abstract class AMonoTweenAnim<T> : AMonoTweenAnim, IMonoAnimConfigured<T> where T : class, new()
{
    public T? animConfig = new();

    /// <summary>The ordinary settings if there are none.</summary>
    public virtual T AnimConfig => animConfig ??= new();
}
