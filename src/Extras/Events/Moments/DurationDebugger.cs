using Engine;

namespace OstrelExtra;

/// <summary>Writes to the log how long it took from one moment to another, which may lie in another scene.</summary>
public sealed class DurationDebugger : SceneComponent
{
    private const string Prefix = nameof(DurationDebugger);

    // One measurement of each kind runs at a time.
    [RunState] private static readonly Dictionary<Mode, (long Ticks, string Label)> Started = [];

    /// <summary>The kinds of things that can be measured.</summary>
    public enum Mode { Load = 0 }

    public Mode mode;

    /// <summary>Ends the measurement that runs instead of starting one.</summary>
    public bool end;
    public string startLabel = "";
    public LifecycleStage monoStage = LifecycleStage.Enable;

    public bool HasStage(LifecycleStage stage) => monoStage.Contains(stage);

    protected override void OnCreated() => WorkAt(LifecycleStage.Awake);
    protected override void OnEnabled() => WorkAt(LifecycleStage.Enable);
    protected override void OnStarted() => WorkAt(LifecycleStage.Start);
    protected override void OnDisabled() => WorkAt(LifecycleStage.Disable);
    protected override void OnDestroyed() => WorkAt(LifecycleStage.Destroy);
    protected override void OnPaused() => WorkAt(LifecycleStage.AppPause);
    protected override void OnResumed() => WorkAt(LifecycleStage.AppPause);

    private void WorkAt(LifecycleStage stage)
    {
        if (!HasStage(stage)) return;
        if (end)
        {
            EndLatest();
            return;
        }
        if (Started.ContainsKey(mode))
        {
            SuperLog.Log($"{mode} already started. Ending and restarting", this, Prefix);
            EndLatest();
        }
        Started[mode] = (TimeUtils.CurrentTicksUtc, startLabel);
        SuperLog.Log($"{startLabel}: {mode} start", this, Prefix);
    }

    private void EndLatest()
    {
        string line = Started.Remove(mode, out (long Ticks, string Label) start)
            ? $"{start.Label}: {mode} took {(TimeUtils.CurrentTicksUtc - start.Ticks) / TimeSpan.TicksPerMillisecond}ms"
            : $"{mode} has not started";
        SuperLog.Log(line, this, Prefix);
    }
}
