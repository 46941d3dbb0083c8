using Engine;

namespace OstrelExtra.Composition;

[DeclaredOnly]
public abstract class ACostCSO : DoubleCSO
{
    public event Action<ACostCSO>? OnCostChanged { add { } remove { } }

    /// <summary>What the player has to pay with.</summary>
    public event Action<ACostCSO>? OnHasChanged { add { } remove { } }

    public event Action<ACostCSO>? OnAffordableChanged { add { } remove { } }

    public abstract double Cost { get; }

    public override double Value => Cost;

    public bool IsAffordable => false;

    protected override bool DoHasPersistentData => false;

    public abstract double GetHas();

    /// <summary>Does not ask whether there is enough.</summary>
    public abstract void SpendAttempt();
}
