using Varrow;

namespace OstrelExtra.Composition;

/// <summary>Combines conditions on numbers that things of the game have. One without a thing to watch counts as met.</summary>
public sealed class ScriptableConditionCSO : ACheckedConditionCSO
{
    /// <summary>AND or OR.</summary>
    public LogicOperatorType logic = LogicOperatorType.AND;
    public List<ValueCondition> conditions = [];

    protected override bool CalculateCondition() => logic switch
    {
        LogicOperatorType.OR => conditions.Exists(static condition => condition.NoneOrMeets),
        LogicOperatorType.AND => conditions.TrueForAll(static condition => condition.NoneOrMeets),
        _ => false,
    };

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        foreach (ValueCondition condition in conditions) condition.Setup();
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        Follow();
    }

    protected override void DoBeforeRedata()
    {
        base.DoBeforeRedata();
        Unfollow();
    }

    protected override void DoAfterRedata()
    {
        base.DoAfterRedata();
        Follow();
    }

    protected override void DoStop()
    {
        base.DoStop();
        Unfollow();
        foreach (ValueCondition condition in conditions) condition.TearDown();
    }

    private void Follow()
    {
        foreach (ValueCondition condition in conditions) condition.Changed += OnSourceChanged;
        CheckCondition();
    }

    private void Unfollow()
    {
        foreach (ValueCondition condition in conditions) condition.Changed -= OnSourceChanged;
    }

    private void OnSourceChanged(ValueCondition source) => CheckCondition();
}
