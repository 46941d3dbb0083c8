using KZRA.Core.CallbackLists;
using Varrow;

namespace OstrelExtra.Composition;

/// <summary>A flag that says what the player still has to do.</summary>
public abstract class AConditionCSO : BoolCSO, ICondition
{
    public StringCSO? conditionText;

    /// <summary>Comes before the news of the value.</summary>
    public CallbackList OnConditionChanged { get; set; } = new();

    /// <summary>Raised when the condition is still not met, but what the player has to do may read differently.</summary>
    public CallbackList OnConditionTextChanged { get; set; } = new();

    CallbackList ICondition.Changed { get => OnConditionChanged; set => OnConditionChanged = value; }

    public virtual bool Meets => false;

    public override bool Value => Meets;

    string? ICondition.Description => OwnText;

    private string? OwnText => conditionText?.Value;

    void ICondition.Setup() { }

    void ICondition.TearDown() { }

    /// <summary>What the player has to do.</summary>
    public virtual string? GetConditionText() => OwnText;

    /// <summary>Reckons anew and tells of a change.</summary>
    public virtual void CheckCondition() { }

    public virtual void InvokeConditionChanged()
    {
        OnConditionChanged.Invoke();
        InvokeValueChanged();
    }

    protected void InvokeConditionTextChanged() => OnConditionTextChanged.Invoke();
}
