using Engine;

namespace OstrelExtra.Composition;

/// <summary>Whether the player can afford all of several costs. Without any, it is true.</summary>
public abstract class ACostAffordableCSO : BoolCSO
{
    [Reset] private bool _isAffordable;

    public override bool Value => _isAffordable;

    protected override bool DoHasPersistentData => false;

    protected abstract IReadOnlyList<ACostCSO> Costs { get; }

    protected override void DoBegin()
    {
        base.DoBegin();
        foreach (ACostCSO cost in Costs) Listen(cost.OnAffordableChanged, Check);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Check();
    }

    private void Check()
    {
        bool isAffordable = true;
        foreach (ACostCSO cost in Costs) isAffordable &= cost.IsAffordable;
        if (isAffordable == _isAffordable) return;
        _isAffordable = isAffordable;
        InvokeValueChanged();
    }
}

public sealed class CostAffordableCSO : ACostAffordableCSO
{
    [Authored] private List<ACostCSO> _costs = [];

    protected override IReadOnlyList<ACostCSO> Costs => _costs;
}

/// <summary>Whether the player can pay all of several prices.</summary>
public sealed class CanPurchaseCSO : ACostAffordableCSO
{
    public List<CurrencyCostCSO> costs = [];

    protected override IReadOnlyList<ACostCSO> Costs => costs;
}
