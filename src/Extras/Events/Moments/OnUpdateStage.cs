using Engine;

namespace OstrelExtra;

/// <summary>Tells of every frame, every fixed step or every few seconds, with the seconds since the last time.</summary>
public sealed class OnUpdateStage : SceneComponent, IUpdatee, IIntervalUpdatee
{
    public LifecycleStage stages = LifecycleStage.Update;

    /// <summary>Seconds until it begins, each time it is enabled.</summary>
    public float delay;

    /// <summary>Ticks every few seconds, too.</summary>
    public bool interval;
    public float intervalSeconds = 1;
    public bool intervalRealtime;

    public DesignerEvent<float> onUpdate = new(), onLateUpdate = new(), onFixedUpdate = new();

    /// <summary>Raised with the length of the interval.</summary>
    public DesignerEvent<float> onIntervalUpdate = new();

    public bool HasStage(LifecycleStage stage) => stages.Contains(stage);

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime)
    {
        if (updateType == UpdateType.Fixed) onFixedUpdate.Invoke(dt);
        else (updateType == UpdateType.Late ? onLateUpdate : onUpdate).Invoke(dt);
    }

    void IIntervalUpdatee.DoUpdateInterval(Updater.IntervalUpdate entry) => onIntervalUpdate.Invoke(entry.interval);

    protected override void OnEnabled()
    {
        if (delay > 0) this.Delay(delay, Regist);
        else Regist();
    }

    protected override void OnDisabled()
    {
        StopRoutines();
        Updater.UnregisterAll(this);
        Updater.UnregisterInterval(this);
    }

    private void Regist()
    {
        if (HasStage(LifecycleStage.Update)) Updater.Register(this, UpdateType.Normal);
        if (HasStage(LifecycleStage.LateUpdate)) Updater.Register(this, UpdateType.Late);
        if (HasStage(LifecycleStage.FixedUpdate)) Updater.Register(this, UpdateType.Fixed);
        if (interval) Updater.RegisterInterval(this, intervalSeconds, realtime: intervalRealtime);
    }
}
