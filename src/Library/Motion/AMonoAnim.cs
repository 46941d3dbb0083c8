using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>
/// A small motion of an object that can run, stop where it is and return to where it began. It counts as running until one
/// of the two happens, also when the motion has ended. Tags let a screen run all that belong to an occasion.
/// </summary>
public abstract class AMonoAnim : SceneComponent
{
    private static readonly char[] TagBorders = [' ', ',', ';'];

    public ConfigBase? baseConfig = new();
    public ConfigEvent? eventConfig = new();

    public ConfigBase? BaseConfig => baseConfig;
    public ConfigEvent? EventConfig => eventConfig;
    public float Duration => baseConfig?.duration ?? 0;
    public bool IsRunning { get; set; }

    /// <summary>The tags. Without any there is a single empty one.</summary>
    public string[] Tags => (baseConfig?.tags ?? "").Split(TagBorders);

    public bool IsTagged(string s) => Tags.Contains(s);

    /// <summary>Asks for each tag and combines the answers.</summary>
    public bool IsTagged(LogicOperatorType logic, params string[] ss)
    {
        string[] tags = Tags;
        return logic.Combine(ss.Select(tags.Contains));
    }

    public virtual void Run()
    {
        if (baseConfig?.revertBeforeRun == true) Revert();
        IsRunning = true;
        DoRun();
        DefaultOnRun();
    }

    /// <summary>Puts things back where they were before it ran.</summary>
    public virtual void Revert()
    {
        if (!IsRunning) return;
        IsRunning = false;
        DoRevert();
        InvokeOnRevert();
    }

    public virtual void Stop()
    {
        if (!IsRunning) return;
        IsRunning = false;
        DoStop();
        InvokeOnStop();
    }

    public abstract void Pause();

    public abstract void Resume();

    public virtual void InvokeOnStart() => eventConfig?.onStart?.Invoke();

    public virtual void InvokeOnComplete() => eventConfig?.onComplete?.Invoke();

    public virtual void InvokeOnRevert() => eventConfig?.onRevert?.Invoke();

    public virtual void InvokeOnStop() => eventConfig?.onStop?.Invoke();

    protected virtual void DefaultOnRun() => InvokeOnStart();

    protected abstract void DoRun();

    protected abstract void DoRevert();

    protected abstract void DoStop();

    protected override void OnEnabled()
    {
        if (baseConfig?.runOnEnable == true) Run();
    }

    protected override void OnDisabled()
    {
        if (baseConfig?.revertOnDisable == true) Revert();
    }
}
