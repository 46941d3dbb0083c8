namespace OstrelExtra.Composition;

/// <summary>A condition that keeps its last result and tells only of changes. It is not met until the game begins.</summary>
public abstract class ACheckedConditionCSO : AConditionCSO
{
    /// <summary>The last result.</summary>
    public bool Condition { get; protected set; }

    public override bool Meets => Condition;

    public override void CheckCondition()
    {
        bool condition = CalculateCondition();
        if (condition == Condition) return;
        Condition = condition;
        InvokeConditionChanged();
    }

    protected abstract bool CalculateCondition();

    protected override void DoReset()
    {
        base.DoReset();
        Condition = false;
    }

    protected override void DoResume()
    {
        base.DoResume();
        CheckCondition();
    }

    protected override void OnSourceChanged(ValueCSO source) => CheckCondition();
}
