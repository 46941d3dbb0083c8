using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra;

namespace Varrow;

/// <summary>One subscription: while it is paid, its product is at work, and rewards come daily and weekly.</summary>
public sealed class SubscriptionHandler : AssetContentSaveless
{
    /// <summary>What is as long as a day begins at midnight, the rest at a full minute.</summary>
    private const double LongInterval = 86_300;

    private const float Interval = 1;

    public string productId = "";

    /// <summary>How long the first weekly reward takes for those who are only trying it.</summary>
    public TimeSpanPicker firstWeeklyInterval = new();

    public RewardCounter dailyReward = new();
    public RewardCounter weeklyReward = new();

    /// <summary>The player has subscribed or no longer does, or a reward has come or gone.</summary>
    public CallbackList<SubscriptionHandler> Changed { get; set; } = new();

    /// <summary>Raised when there is something to take.</summary>
    public CallbackList<RewardCounter> RewardAvailable { get; set; } = new();

    public bool Subscribed { get; private set; }

    public bool HasEverSubscribed => Store.ValidatedTransactions.Concat(Store.TrialTransactions).Any(done => done.productID == productId);

    /// <summary>Null if the catalogue has no such subscription.</summary>
    public Inventory.Product? Product { get; private set; }

    /// <summary>The trial whose rewards have begun.</summary>
    private string TrackedOrder
    {
        get => Settings.UniversalSettings.Get(productId + "-tracked", "");
        set => Settings.UniversalSettings.Set(productId + "-tracked", value);
    }

    private static TimeController Clock => TimeController.Instance;

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Product = Inventory.Instance.Find(productId);
        if (Product is { productType: ProductType.Subscription }) return;
        Logger.Error<SubscriptionHandler>("Invalid Product {0}", productId);
        Product = null;
    }

    protected override void DoResume()
    {
        base.DoResume();
        if (Product == null) return;
        Listen(Product.Changed, HandleProduct);
        Listen(dailyReward.Changed, HandleReward);
        Listen(weeklyReward.Changed, HandleReward);
        HandleProduct(Product);
        Listen(Updater.Every(Interval, realtime: true), Look);
    }

    private void Look()
    {
        // It may have run out meanwhile.
        if (Product!.Subscribed != Subscribed) HandleProduct(Product);
        if (!Subscribed || !Clock.Synced) return;
        dailyReward.Step();
        weeklyReward.Step();
    }

    private void HandleProduct(Inventory.Product product)
    {
        Refresh();
        Changed.Invoke(this);
    }

    private void HandleReward(RewardCounter counter)
    {
        Changed.Invoke(this);
        if (counter.HasPendingReward) RewardAvailable.Invoke(counter);
    }

    private void Refresh()
    {
        Subscribed = Product!.Subscribed;
        StoreParameters? parameters = Store.Instance.Parameters;
        if (Subscribed)
        {
            StartRewards();
            parameters?.Activate(productId);
            return;
        }
        dailyReward.ResetNewReward();
        weeklyReward.ResetNewReward();
        parameters?.Deactivate(productId);
    }

    /// <summary>
    /// The first daily reward is there at once, and so is the weekly one for those who pay. Who renews keeps the old rhythm.
    /// </summary>
    private void StartRewards()
    {
        double now = Clock.CurrentServerSeconds, weekly = now - weeklyReward.interval.Seconds - GetOffset(firstWeeklyInterval);
        bool isTrial = Product!.FreeTrial;
        if (isTrial)
        {
            if (string.IsNullOrEmpty(Product.TransactionId) || Product.TransactionId == TrackedOrder) return;
            TrackedOrder = Product.TransactionId;
            weekly += firstWeeklyInterval.Seconds;
        }
        weeklyReward.SetReferenceTimestamp(weekly, onlyIfNew: !isTrial);
        dailyReward.SetReferenceTimestamp(now - dailyReward.interval.Seconds - GetOffset(dailyReward.interval), onlyIfNew: !isTrial);
    }

    private static double GetOffset(TimeSpanPicker span) =>
        span.Seconds > LongInterval ? TimeUtils.DayOffset(Clock.Now) : TimeUtils.MinuteOffset(Clock.Now);
}
