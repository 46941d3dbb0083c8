using GameFrameworkV1;

namespace OstrelExtra.Composition;

/// <summary>A condition that keeps its last result and tells only of changes. It is not met until the game begins.</summary>
public abstract class ACheckedConditionCSO : AConditionCSO, IAssetContentWithLifecycleDependency
{
    private bool _isTelling;

    /// <summary>Whether the condition was met when it was last checked.</summary>
    [field: Reset] public bool Condition { get; protected set; }

    public override bool Meets => Condition;

    /// <summary>What the result depends on; some may be missing.</summary>
    protected virtual IEnumerable<ValueCSO?> Watched => Sources;

    /// <summary>Two conditions may watch each other.</summary>
    bool IAssetContentWithLifecycleDependency.CanBeginBefore => true;

    /// <summary>The watched values begin first: otherwise the condition could be met by mistake for a moment, and others would act on that.</summary>
    IEnumerable<IAssetContent> IAssetContentWithLifecycleDependency.GetDependencies() =>
        Watched.OfType<ValueCSO>().Where(static value => value != null);

    public override void CheckCondition()
    {
        bool condition = CalculateCondition();
        if (condition == Condition)
        {
            if (!condition) TellText();
            return;
        }
        Condition = condition;
        InvokeConditionChanged();
    }

    protected abstract bool CalculateCondition();

    protected override void DoResume()
    {
        base.DoResume();
        CheckCondition();
    }

    protected override void OnSourceChanged() => CheckCondition();

    /// <summary>The news comes back from those that it watches and that watch it.</summary>
    private void TellText()
    {
        if (_isTelling) return;
        _isTelling = true;
        try
        {
            InvokeConditionTextChanged();
        }
        finally
        {
            _isTelling = false;
        }
    }
}
