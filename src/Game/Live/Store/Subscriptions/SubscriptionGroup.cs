using GameFrameworkV1;
using KZRA.Core.CallbackLists;

namespace Varrow;

/// <summary>Subscriptions to the same thing, of which one is on offer.</summary>
public sealed class SubscriptionGroup : AssetContentSaveless, IValueTrigger
{
    private static readonly string[] Categories = ["Subscribed"];

    public SubscriptionTag tag;

    public List<SubscriptionHandler> subscriptions = [];

    /// <summary>The product that new subscribers get.</summary>
    public KeyedValueSelector activeOffer = new();

    public CallbackList<SubscriptionGroup> Changed { get; set; } = new();

    event Action<int, double> IValueTrigger.ValueChanged { add { } remove { } }

    /// <summary>Null if it is none of these.</summary>
    public SubscriptionHandler? ActiveHandler { get; private set; }

    public Inventory.Product? ActiveProduct => ActiveHandler?.Product;

    public bool Subscribed => SubscribedProduct != null;

    public Inventory.Product? SubscribedProduct => subscriptions.Find(static handler => handler.Subscribed)?.Product;

    public bool HasEverSubscribed => subscriptions.Exists(static handler => handler.HasEverSubscribed);

    public bool Available => ActiveHandler != null || Subscribed;

    /// <summary>Seconds until it ends or has to be paid again; 0 for those who have none.</summary>
    public double NextCharge =>
        SubscribedProduct is { } product ? (product.ExpireDate - TimeController.Instance.ServerNow).TotalSeconds : 0;

    /// <summary>The player has seen the offer.</summary>
    private bool Shown { get => Settings.PrefsGetBool(Name + "-shown", false); set => Settings.PrefsSetBool(Name + "-shown", value); }

    /// <summary>The player has subscribed, and the end of that subscription has not been reported yet.</summary>
    private bool RecentlySubscribed
    {
        get => Settings.PrefsGetBool(Name + "-recently-sub", false);
        set => Settings.PrefsSetBool(Name + "-recently-sub", value);
    }

    IReadOnlyList<string> IValueTrigger.CategoryNames => Categories;

    /// <summary>To be called by whoever shows the offer.</summary>
    public void HandleShown()
    {
        if (Shown) return;
        Shown = true;
        Analytics.OnSubscriptionShown(this);
    }

    double IValueTrigger.GetValue(int category) => Subscribed ? 1 : 0;

    string IValueTrigger.GetDescription(int category, double value) => "";

    protected override void DoBegin()
    {
        base.DoBegin();
        string? offered = activeOffer.StringValue;
        ActiveHandler = subscriptions.Find(handler => handler.productId == offered);
        foreach (SubscriptionHandler handler in subscriptions) Listen(handler.Changed, HandleChange);
        Listen(Store.Instance.PurchaseValidated, HandlePurchase);
    }

    private void HandleChange(SubscriptionHandler handler)
    {
        Changed.Invoke(this);
        if (Subscribed || !RecentlySubscribed) return;
        RecentlySubscribed = false;
        Analytics.OnSubscriptionDeclined(this, handler.Product);
    }

    private void HandlePurchase(string productId)
    {
        if (subscriptions.Find(handler => handler.productId == productId)?.Product is not { } product) return;
        RecentlySubscribed = true;
        Analytics.OnSubscriptionSubscribed(this, product);
    }
}

public enum SubscriptionTag
{
    Vip = 0,
    Ticket = 1,
}
