using KZRA.Core.CallbackLists;

namespace OstrelExtra.Composition;

/// <summary>What something costs, and whether the player has that much.</summary>
public abstract class ACostCSO : DoubleCSO
{
    [Reset] private bool _isAffordable;

    /// <summary>What the player has to pay with.</summary>
    public CallbackList OnHasChanged { get; set; } = new();

    public CallbackList OnCostChanged { get; set; } = new();

    public CallbackList OnAffordableChanged { get; set; } = new();

    public abstract double Cost { get; }

    public override double Value => Cost;

    /// <summary>Whether the player could pay at the last check. It is false until the game begins.</summary>
    public bool IsAffordable => _isAffordable;

    public abstract double GetHas();

    /// <summary>Does not ask whether there is enough.</summary>
    public abstract void SpendAttempt();

    public virtual bool CalculateAffordable() => GetHas() >= Cost;

    /// <summary>Tells only of a change.</summary>
    public void CheckAffordable()
    {
        bool isAffordable = CalculateAffordable();
        if (isAffordable == _isAffordable) return;
        _isAffordable = isAffordable;
        InvokeAffordableChanged();
    }

    public virtual void InvokeCostChanged()
    {
        OnCostChanged.Invoke();
        InvokeValueChanged();
        CheckAffordable();
    }

    public virtual void InvokeHasChanged()
    {
        OnHasChanged.Invoke();
        CheckAffordable();
    }

    public virtual void InvokeAffordableChanged() => OnAffordableChanged.Invoke();

    protected override void DoResume()
    {
        base.DoResume();
        CheckAffordable();
    }
}
