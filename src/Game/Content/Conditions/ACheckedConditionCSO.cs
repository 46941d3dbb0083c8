namespace OstrelExtra.Composition;

/// <summary>A condition that keeps its last result and tells only of changes. It is not met until the game begins.</summary>
public abstract class ACheckedConditionCSO : AConditionCSO
{
    private bool _isTelling;

    /// <summary>Whether the condition was met when it was last checked.</summary>
    [field: Reset] public bool Condition { get; protected set; }

    public override bool Meets => Condition;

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
