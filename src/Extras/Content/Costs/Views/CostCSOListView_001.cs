using Engine;
using KZRA.Core;
using Varrow;
using Varrow.Idle;
using Pools = OstrelExtra.Pooling.Pooling;

namespace OstrelExtra.Composition;

/// <summary>Shows all that something costs, line by line, and pays for it in the world where the player is.</summary>
public sealed class CostCSOListView_001 : ComposableListView<CurrencyCostCSO>
{
    /// <summary>The template of a line.</summary>
    [Needed] public CurrencyView currencyViewPrefab = null!;

    /// <summary>Lines that an author placed here go with the first set-up.</summary>
    [Needed] public Transform spawnRoot = null!;

    private readonly Dictionary<CurrencyCostCSO, CurrencyView> _dict = [];
    private bool _initCleared;

    /// <summary>The player can pay for all lines together.</summary>
    public bool CanBuy => FindMissing() == null;

    public override void TearDown()
    {
        foreach (CurrencyView line in _dict.Values)
        {
            if (!line.Exists()) continue;
            line.TearDown();
            Pools.DespawnOrDestroy(line);
        }
        _dict.Clear();
        base.TearDown();
    }

    /// <summary>Pays all or nothing.</summary>
    /// <param name="tooltipPosition">Where the player reads which currency is missing.</param>
    public bool TrySpendOrShowTooltip(Vector3 tooltipPosition)
    {
        if (FindMissing() is { } missing)
        {
            MissingMoney.ShowTooltip(missing, tooltipPosition);
            return false;
        }
        foreach (CurrencyCostCSO cost in _dict.Keys) World.Shown!.SpendCurrency(cost.Currency, cost.Cost);
        return true;
    }

    protected override void DoPreSetup()
    {
        base.DoPreSetup();
        if (_dict.Count > 0) Log.Error("Cost List already setup. This could be bad. Please teardown first", this);
        foreach (CurrencyCostCSO cost in Data!) AddLine(cost);
    }

    private void AddLine(CurrencyCostCSO cost)
    {
        if (!_initCleared) spawnRoot.ClearChildren(pred: static child => child.Get<CurrencyView>() != null);
        _initCleared = true;
        if (Pools.Spawn(currencyViewPrefab, spawnRoot) is not { } line) return;
        line.Transform.LocalScale = Vector3.One;
        line.Setup(cost.Currency);
        line.SetAmount(cost.Cost);
        _dict[cost] = line;
        Listen(cost.OnCostChanged, OnCostChanged);
        Listen(Currencies.AmountHere(cost.Currency), TriggerChanged_Dynamic);
    }

    /// <summary>The first currency of which there is too little; lines in the same one count together.</summary>
    private Currency? FindMissing()
    {
        foreach (CurrencyCostCSO cost in _dict.Keys)
        {
            double sum = _dict.Keys.Where(other => other.Currency == cost.Currency).Sum(static other => other.Cost);
            if ((World.Shown?.GetCurrency(cost.Currency) ?? 0) < sum) return cost.Currency;
        }
        return null;
    }

    private void OnCostChanged()
    {
        foreach ((CurrencyCostCSO cost, CurrencyView line) in _dict) line.SetAmount(cost.Cost);
        TriggerChanged_Dynamic();
    }
}
