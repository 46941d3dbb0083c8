using Engine;

namespace OstrelExtra.ActionSequence;

/// <summary>Has a scene object do one thing after another, without code: each thing is a component of its own.</summary>
public sealed class ActionSequence : SceneComponent
{
    public bool beginOnStart = true;

    /// <summary>Begins again after the last step.</summary>
    public bool loop = true;

    /// <summary>The steps in their order.</summary>
    public List<ActionSequencee> actions = [];

    private readonly StepRow _row;
    private int _begunIn = -1;
    private bool _isDue;

    public ActionSequence() => _row = new(OnAllFinished);

    public bool IsRunning { get; private set; }

    public ActionSequencee? CurrentAction => _row.Current;

    /// <summary>Begins with the first step, unless the sequence runs already.</summary>
    public void Begin()
    {
        if (IsRunning || !actions.Exists(static step => step.Exists())) return;
        IsRunning = true;
        BeginRow();
    }

    public void Stop()
    {
        if (!IsRunning) return;
        IsRunning = _isDue = false;
        _row.Stop();
    }

    protected override void OnStarted()
    {
        if (beginOnStart) Begin();
    }

    protected override void OnUpdate()
    {
        if (_isDue && _begunIn != FrameTime.Frame) BeginRow();
    }

    private void BeginRow()
    {
        _isDue = false;
        _begunIn = FrameTime.Frame;
        _row.Begin(actions);
    }

    private void OnAllFinished()
    {
        if (!loop) IsRunning = false;
        // Steps that take no time would go round for ever within one frame.
        else if (_begunIn == FrameTime.Frame) _isDue = true;
        else BeginRow();
    }
}
