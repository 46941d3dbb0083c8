namespace OstrelExtra.ActionSequence;

/// <summary>Several steps, one after the other.</summary>
public sealed class ASSequential : ActionSequencee
{
    public List<ActionSequencee> actions = [];

    private readonly StepRow _row;

    public ASSequential() => _row = new(Finish);

    protected override void DoBegin() => _row.Begin(actions);

    /// <summary>Whoever ends it early ends the step that runs.</summary>
    protected override void DoFinish() => _row.Stop();

    protected override void DoStop() => _row.Stop();
}
