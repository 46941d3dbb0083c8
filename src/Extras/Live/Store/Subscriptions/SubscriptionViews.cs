using Engine;
using KZRA.Core.MVC;
using OstrelExtra;
using Varrow.Idle;

namespace Varrow;

/// <summary>Sells a subscription, and hands over what it brings every day and every week. Bindings with <c>on=time</c> follow the clock.</summary>
public sealed class SubscriptionView : View<SubscriptionGroup>
{
    /// <summary>Raised when the player takes a reward.</summary>
    public DesignerEvent? onDailyReward, onWeeklyReward;

    /// <summary>Raised when there is a reward to take.</summary>
    public DesignerEvent? onNewDailyReward, onNewWeeklyReward;

    /// <summary>Raises the events also for rewards that are there already when the view is shown.</summary>
    public bool triggerOnEnable;

    public DesignerEvent? onSubscribed;

    /// <summary>The time until the next weekly reward shows all of it, not only days.</summary>
    private bool _detailedTimer;

    public bool Subscribed => Data is { Subscribed: true };

    /// <summary>New subscribers are welcome in the main world only.</summary>
    public bool Available => Subscribed || Data is { Available: true } && World.Shown is { IsMainWorld: true };

    public Inventory.Product? Product => Data?.ActiveProduct;

    public string PriceText => Product == null ? "" : SubscriptionPriceFormatter.Format(Product);

    public double NextCharge => Math.Max(0, Data?.NextCharge ?? 0);

    public bool HasDailyReward => Subscribed && Daily is { HasPendingReward: true };

    public bool HasWeeklyReward => Subscribed && Weekly is { HasPendingReward: true };

    /// <summary>How many rewards the player has taken.</summary>
    public int DailyRewardIndex => Daily?.RewardedCount ?? 0;

    /// <inheritdoc cref="DailyRewardIndex"/>
    public int WeeklyRewardIndex => Weekly?.RewardedCount ?? 0;

    public bool NoMoreWeeklyReward => Weekly is { HasNonConsumedReward: false };

    public double TimeToNextDailyReward => Math.Max(0, Daily?.TimeToNextReward ?? 0);

    public double TimeToNextWeeklyReward
    {
        get
        {
            double left = Math.Max(0, Weekly?.TimeToNextReward ?? 0);
            return _detailedTimer ? left : Math.Max(1, Math.Floor(left / TimeSpan.SecondsPerDay)) * TimeSpan.SecondsPerDay;
        }
    }

    private RewardCounter? Daily => Data?.ActiveHandler?.dailyReward;

    private RewardCounter? Weekly => Data?.ActiveHandler?.weeklyReward;

    public void Purchase()
    {
        if (Product is { } product) Store.Instance.Purchase(product.id, PurchaseContext.At(this, product.id));
    }

    public void ConsumeDailyReward()
    {
        if (HasDailyReward && Daily!.ConsumePendingReward()) onDailyReward?.Invoke();
    }

    public void ConsumeWeeklyReward()
    {
        if (HasWeeklyReward && Weekly!.ConsumePendingReward()) onWeeklyReward?.Invoke();
    }

    public void ToggleDetailedTimer()
    {
        _detailedTimer = !_detailedTimer;
        TriggerChanged("time");
    }

    protected override void Follow(SubscriptionGroup data)
    {
        data.HandleShown();
        Listen(data.Changed, TriggerChangedAll);
        Listen(data.ActiveHandler?.RewardAvailable, OnRewardAvailable);
        if (triggerOnEnable && HasDailyReward) onNewDailyReward?.Invoke();
        if (triggerOnEnable && HasWeeklyReward) onNewWeeklyReward?.Invoke();
        Listen(Store.Instance.PurchaseValidated, OnPurchased);
        Listen(Updater.Every(1, realtime: true), () => TriggerChanged("time"));
    }

    private void OnRewardAvailable(RewardCounter counter) => (counter == Daily ? onNewDailyReward : onNewWeeklyReward)?.Invoke();

    private void OnPurchased(string productId)
    {
        if (productId == Product?.id) onSubscribed?.Invoke();
    }
}

/// <summary>Says what a subscription costs, and for how long it can be tried.</summary>
public static class SubscriptionPriceFormatter
{
    public static string Format(Inventory.Product product)
    {
        double days = product.subscriptionPeriod.period.TimeSpan.TotalDays, trial = product.subscriptionPeriod.freeTrial.TimeSpan.TotalDays;
        string period = T._(days < 7 ? "Time/day" : days < 28 ? "Time/week" : days < 365 ? "Time/month" : "Time/year");
        string price = $"{product.LocalizedPriceString}/{period}";
        return trial == 0 ? price : string.Format(T._("Shop/X free trial, then Y"), string.Format(T.FormFor(trial, T._("Time/X days")), trial), price);
    }
}

/// <summary>Offers a subscription once, when its time has come. Conditions can ask whether it has, or whether there was no need.</summary>
public sealed class VipPopupTrigger : SceneComponent, IValueTrigger
{
    private static readonly string[] Categories = ["shown"];

    [Needed] public SubscriptionGroup group = null!;
    public CompoundConditions prerequisites = new();

    /// <summary>Raised to open the offer.</summary>
    public DesignerEvent? trigger;

    private bool _isShown;

    public event Action<int, double>? ValueChanged;

    IReadOnlyList<string> IValueTrigger.CategoryNames => Categories;

    public void ValueTrigger_ChangeShow()
    {
        _isShown = true;
        ValueChanged?.Invoke(0, 1);
    }

    double IValueTrigger.GetValue(int category) => _isShown ? 1 : 0;

    string IValueTrigger.GetDescription(int category, double value) => "";

    protected override void OnEnabled()
    {
        if (_isShown || !group.Available) return;
        if (group.Subscribed)
        {
            ValueTrigger_ChangeShow();
            return;
        }
        prerequisites.Setup();
        prerequisites.Changed += Check;
    }

    protected override void OnDisabled()
    {
        prerequisites.Changed -= Check;
        prerequisites.TearDown();
    }

    private void Check()
    {
        if (!prerequisites.MeetsOrEmpty) return;
        OnDisabled();
        ValueTrigger_ChangeShow();
        if (!group.Subscribed) trigger?.Invoke();
    }
}
