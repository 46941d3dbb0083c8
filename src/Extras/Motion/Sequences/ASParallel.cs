/*
 * Begins its steps in list order within one call, then finishes once finishCondition is met.
 * _started holds the steps begun in this run, _running those that have not yet reported their end;
 * both are emptied on finish and on stop.
 */
using Engine;

namespace OstrelExtra.ActionSequence;

/// <summary>Several steps side by side. Those that still run when it is finished run on.</summary>
public sealed class ASParallel : ActionSequencee
{
    public List<ActionSequencee> actions = [];

    /// <summary>Which steps have to end for it to be finished.</summary>
    public FinishCondition finishCondition = FinishCondition.All;

    private readonly List<ActionSequencee> _started = [], _running = [];
    private bool _isBeginning;

    protected override void DoBegin()
    {
        // A step may end within its own Begin. Without this flag, All would be met as soon as such
        // a first step left _running empty, before the others began.
        _isBeginning = true;
        foreach (ActionSequencee action in actions)
        {
            if (!action.Exists() || _started.Contains(action)) continue;
            _started.Add(action);
            _running.Add(action);
            action.OnActionFinishedExclusive ??= OnFinished;
            action.Begin();
            // It may have led away from here.
            if (!IsRunning) break;
        }
        _isBeginning = false;
        FinishIfDone();
    }

    protected override void DoFinish() => Forget();

    protected override void DoStop()
    {
        // The callbacks go first, so that stopping a step is not reported here as its end.
        foreach (ActionSequencee action in _started) action.OnActionFinishedExclusive = null;
        foreach (ActionSequencee action in _running.ToArray()) action.Stop();
        Forget();
    }

    private void OnFinished(ActionSequencee action)
    {
        action.OnActionFinishedExclusive = null;
        // After a finish _running is empty, so the late end of a step that ran on changes nothing.
        if (_running.Remove(action) && !_isBeginning) FinishIfDone();
    }

    private void FinishIfDone()
    {
        // With three started and one ended, Any is met (2 < 3) but All is not.
        bool isDone = finishCondition switch
        {
            _ when _started.Count == 0 => true,
            FinishCondition.All => _running.Count == 0,
            FinishCondition.Any => _running.Count < _started.Count,
            FinishCondition.First => !_running.Contains(actions[0]),
            _ => false,
        };
        if (isDone) Finish();
    }

    private void Forget()
    {
        _started.Clear();
        _running.Clear();
    }

    public enum FinishCondition { All = 1, Any = 8, First = 64 }
}
