using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using OstrelExtra.Composition;
using Varrow.Idle;

namespace Shop2;

/// <summary>Tells whether all can be paid that something costs.</summary>
public interface IShop2ItemAffordable : IDisposable
{
    CallbackList<IShop2ItemAffordable> OnAffordableChanged { get; set; }

    bool IsAffordable { get; }
}

/// <summary>Delivers what was paid for.</summary>
public interface IShop2ItemPaymentHandler
{
    void HandlePayment();
}

/// <summary>Something for sale. Those who derive from it decide when it can be paid, and what comes of that.</summary>
public abstract class AShop2Item : ComposedSO
{
    public List<ACostCSO> costs = [];
    public RewardBundleCSO? rewardBundle;

    public IReadOnlyList<ACostCSO> Costs => costs;

    public RewardBundleCSO? RewardBundle => rewardBundle;

    public IShop2ItemAffordable Affordable { get; private set; } = null!;

    public IShop2ItemPaymentHandler PurchasingHandler { get; private set; } = null!;

    public void AttemptPurchase()
    {
        if (!Affordable.IsAffordable) return;
        foreach (ACostCSO cost in costs)
        {
            cost.SpendAttempt();
            OnAfterCostSpent(cost);
        }
        PurchasingHandler.HandlePayment();
    }

    protected virtual IShop2ItemAffordable CreateAffordable() => new Shop2ItemAffordable_Default(this);

    protected virtual IShop2ItemPaymentHandler CreatePurchasingHandler() => new Shop2ItemPaymentHandler_Default(this);

    protected virtual void OnAfterCostSpent(ACostCSO cost) { }

    protected override void DoResume()
    {
        base.DoResume();
        (Affordable, PurchasingHandler) = (CreateAffordable(), CreatePurchasingHandler());
        EndWith(Affordable.Dispose);
    }
}

/// <summary>Several things for one price.</summary>
public sealed class SetForSale : AShop2Item;

public sealed class SetForSaleView : View<AShop2Item>
{
    public IReadOnlyList<ACostCSO>? Costs => Data?.Costs;

    public bool CanBuy => Data is { Affordable.IsAffordable: true };

    public void Buy() => Data?.AttemptPurchase();

    protected override void Follow(AShop2Item data) => Listen(data.Affordable.OnAffordableChanged, TriggerChangedAll);
}

/// <summary>Counts what is asked in one currency together.</summary>
public sealed class Shop2ItemAffordable_Default : IShop2ItemAffordable
{
    private readonly AShop2Item _item;
    private readonly Listening _listening = new();

    public Shop2ItemAffordable_Default(AShop2Item item)
    {
        _item = item;
        foreach (ACostCSO cost in item.Costs) _listening.Begin(cost.OnHasChanged, CheckAffordable);
        CheckAffordable();
    }

    public CallbackList<IShop2ItemAffordable> OnAffordableChanged { get; set; } = new();

    public bool IsAffordable { get; private set; }

    public void CheckAffordable()
    {
        bool isAffordable = _item.Costs.All(static cost => cost is CurrencyCostCSO || cost.IsAffordable)
            && _item.Costs.OfType<CurrencyCostCSO>().FindMissing() == null;
        if (isAffordable == IsAffordable) return;
        IsAffordable = isAffordable;
        OnAffordableChanged.Invoke(this);
    }

    public void Dispose() => _listening.End();
}

public sealed class Shop2ItemPaymentHandler_Default(AShop2Item item) : IShop2ItemPaymentHandler
{
    public void HandlePayment() => item.RewardBundle?.GiveRewardsToSelectedWorld();
}
