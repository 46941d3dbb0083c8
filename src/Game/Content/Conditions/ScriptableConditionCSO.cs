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

    protected override void DoResume()
    {
        base.DoResume();
        foreach (ValueCondition condition in conditions) Listen(condition.Changed, CheckCondition);
    }

    protected override void DoStop()
    {
        base.DoStop();
        foreach (ValueCondition condition in conditions) condition.TearDown();
    }
}
