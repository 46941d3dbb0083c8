using Engine;

namespace OstrelExtra.ActionSequence;

/// <summary>One step of what an <see cref="ActionSequence"/> does.</summary>
public abstract class ActionSequencee : SceneComponent
{
    public UEvents? events;

    /// <summary>Whoever runs the step hears here that it is finished, not that it was stopped.</summary>
    public Action<ActionSequencee>? OnActionFinishedExclusive;

    public bool IsRunning { get; private set; }

    /// <summary>The last run came to its end.</summary>
    public bool IsFinished { get; private set; }

    /// <summary>The last run was stopped.</summary>
    public bool IsStopped { get; private set; }

    public void Begin()
    {
        if (IsRunning) return;
        IsRunning = true;
        IsFinished = IsStopped = false;
        events?.beforeBegin?.Invoke();
        DoBegin();
        events?.onBegin?.Invoke();
        PostBegin();
    }

    public void Finish()
    {
        if (!IsRunning) return;
        IsRunning = false;
        IsFinished = true;
        DoFinish();
        events?.onFinish?.Invoke();
        OnActionFinishedExclusive?.Invoke(this);
    }

    public void Stop()
    {
        if (!IsRunning) return;
        IsRunning = false;
        IsStopped = true;
        DoStop();
        events?.onStop?.Invoke();
    }

    /// <summary>Called when the component was switched off.</summary>
    protected virtual void TryPause() { }

    /// <summary>Called when the component was switched on.</summary>
    protected virtual void TryResume() { }

    protected virtual void DoBegin() { }

    /// <summary>Called when everyone has heard that the step began.</summary>
    protected virtual void PostBegin() { }

    protected virtual void DoFinish() { }

    protected virtual void DoStop() { }

    protected override void OnEnabled()
    {
        if (IsRunning) TryResume();
    }

    protected override void OnDisabled()
    {
        if (IsRunning) TryPause();
    }

    public sealed class UEvents
    {
        public DesignerEvent? beforeBegin;
        public DesignerEvent? onBegin;
        public DesignerEvent? onFinish;
        public DesignerEvent? onStop;
    }
}
