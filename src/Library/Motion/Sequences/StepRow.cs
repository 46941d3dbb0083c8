using Engine;

namespace OstrelExtra.ActionSequence;

/// <summary>Runs steps one after the other.</summary>
internal sealed class StepRow(Action onAllFinished)
{
    private List<ActionSequencee> _steps = [];
    private int _index;

    public ActionSequencee? Current { get; private set; }

    public void Begin(List<ActionSequencee> steps)
    {
        _steps = steps;
        Run(0);
    }

    public void Stop() => LetGo()?.Stop();

    private void Run(int index)
    {
        LetGo();
        while (index < _steps.Count && !_steps[index].Exists()) index++;
        _index = index;
        if (index == _steps.Count)
        {
            onAllFinished();
            return;
        }
        Current = _steps[index];
        Current.OnActionFinishedExclusive = OnFinished;
        Current.Begin();
    }

    private void OnFinished(ActionSequencee step) => Run(_index + 1);

    private ActionSequencee? LetGo()
    {
        ActionSequencee? left = Current;
        left?.OnActionFinishedExclusive = null;
        Current = null;
        return left;
    }
}
