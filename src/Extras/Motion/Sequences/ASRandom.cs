/*
 * Runs one step picked from actions and finishes when that step reports its end. _target is the
 * pick for a coming run, _running the step under way, so a new pick never disturbs the current
 * step.
 */
using Engine;
using KZRA.Core;

namespace OstrelExtra.ActionSequence;

/// <summary>One of several steps, chosen by chance.</summary>
public sealed class ASRandom : ActionSequencee
{
    public List<ActionSequencee> actions = [];

    /// <summary>Chooses anew for every run.</summary>
    public bool rerollEverytime = true;

    /// <summary>Chooses anew when it is switched on.</summary>
    public bool rerollOnEnable = true;

    private ActionSequencee? _target, _running;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (rerollOnEnable) Reroll();
    }

    protected override void DoBegin()
    {
        if (!_target.Exists()) Reroll();
        _running = _target.OrNull();
        // Picks for the next run already; this one keeps its step in _running.
        if (rerollEverytime) Reroll();
        if (_running == null)
        {
            Finish();
            return;
        }
        _running.OnActionFinishedExclusive = OnFinished;
        _running.Begin();
    }

    protected override void DoStop() => LetGo()?.Stop();

    private void Reroll() => _target = actions.GetRandom();

    private void OnFinished(ActionSequencee action)
    {
        LetGo();
        Finish();
    }

    /// <summary>
    /// Takes the callback off and clears _running before the caller goes on, so the Stop in DoStop
    /// can't come back through OnFinished.
    /// </summary>
    private ActionSequencee? LetGo()
    {
        ActionSequencee? left = _running;
        left?.OnActionFinishedExclusive = null;
        _running = null;
        return left;
    }
}
