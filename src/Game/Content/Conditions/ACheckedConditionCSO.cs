using Engine;
using GameFrameworkV1;

namespace OstrelExtra.Composition;

/// <summary>A condition that keeps its last result and tells only of changes. It is not met until the game begins.</summary>
public abstract class ACheckedConditionCSO : AConditionCSO, IAssetContentWithLifecycleDependency
{
    /// <summary>The last result.</summary>
    public bool Condition { get; protected set; }

    public override bool Meets => Condition;

    /// <summary>What the result depends on; some may be missing.</summary>
    protected virtual IEnumerable<ValueCSO?> Watched => Sources;

    /// <summary>Whatever it watches begins first: else it could be met by mistake for a moment, and others act on that.</summary>
    IEnumerable<IAssetContent> IAssetContentWithLifecycleDependency.GetDependencies() =>
        Watched.OfType<ValueCSO>().Where(static value => value.Exists());

    public override void CheckCondition()
    {
        bool condition = CalculateCondition();
        if (condition == Condition)
        {
            if (!condition) InvokeConditionTextChanged();
            return;
        }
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
