using Engine;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using OstrelExtra;
using OstrelExtra.Composition;
using PowerUp_2024;

namespace OrderFever.IAP;

/// <summary>A bundle that is sold only in Star week, a limited number of times.</summary>
public sealed class OrderFeverIAPCSO : BundleOffer
{
    private const float LookInterval = 0.5f;

    [Needed] public OrderFeverManagerCSO contest = null!;

    public int totalCount = 1;

    /// <summary>In seconds: it comes only at the beginning of the week, or only before its end. 0 for all of it.</summary>
    public double startDuration, endDuration;

    public OrderFeverIAPDisplayConfig displayConfig = new();

    [Saved("CurrentValue")] private int _buyCount;

    /// <summary>The week in which they were bought.</summary>
    [Saved("_cachedEventID")] private string _eventID = "";

    private bool _wasOffered;

    public int BuyRemaining => Math.Max(0, totalCount - (_eventID == Week?.EventID ? _buyCount : 0));

    /// <summary>What the player has opened, or is paying for, stays.</summary>
    public override bool IsOffered => this.IsInHands || BuyRemaining > 0 && RemainingTime > 0;

    public override double RemainingTime
    {
        get
        {
            if (Week?.Event is not { IsInTime: true } held) return 0;
            double now = GameplayStatics.CurrentTime, ends = startDuration > 0 ? held.StartTime + startDuration : held.EndTime;
            return endDuration > 0 && now <= held.EndTime - endDuration ? 0 : Math.Max(0, ends - now);
        }
    }

    public override BundleOfferPopup? OwnPopup => displayConfig.popup;

    public override SceneObject? OwnCard => displayConfig.bannerPrefab;

    private OrderFeverEventInstance? Week => contest.CurrentInstance;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Updater.Every(LookInterval), Look);
    }

    private void Look()
    {
        if (IsOffered == _wasOffered) return;
        _wasOffered = !_wasOffered;
        OnOfferChanged.Invoke();
    }

    protected override void OnBought()
    {
        if (Week is not { } week) return;
        (_buyCount, _eventID) = (_eventID == week.EventID ? _buyCount + 1 : 1, week.EventID);
    }
}

/// <summary>What an offer of Star week has of its own. What is left out is as with all others.</summary>
public sealed class OrderFeverIAPDisplayConfig
{
    /// <summary>The template of its card.</summary>
    public SceneObject? bannerPrefab;

    public BundleOfferPopup? popup;
}

/// <summary>Puts one after the other of the offers below it in front.</summary>
public sealed class OrderFeverFeaturedIAPTellerCSO : ComposedSO, IIntervalUpdatee
{
    /// <summary>For how many seconds each offer stays in front.</summary>
    public float featuredIAPLifeTime = 120;

    public CallbackList<OrderFeverFeaturedIAPTellerCSO> FeaturedIAPChangedEvent { get; set; } = new();

    /// <summary>Null while nothing is offered.</summary>
    [field: Reset] public OrderFeverIAPCSO? FeaturedIAP { get; private set; }

    public IEnumerable<OrderFeverIAPCSO> Offered => Children.OfType<OrderFeverIAPCSO>().Where(static offer => offer.IsOffered);

    void IIntervalUpdatee.DoUpdateInterval(Updater.IntervalUpdate entry) => ChooseNext();

    protected override void DoResume()
    {
        base.DoResume();
        foreach (OrderFeverIAPCSO offer in Children.OfType<OrderFeverIAPCSO>()) Listen(offer.OnOfferChanged, Restart);
        Restart();
        EndWith(() => Updater.UnregisterInterval(this));
    }

    /// <summary>Starts the clock anew. Its first tick comes at once.</summary>
    private void Restart()
    {
        Updater.UnregisterInterval(this);
        Updater.RegisterInterval(this, featuredIAPLifeTime);
    }

    private void ChooseNext()
    {
        OrderFeverIAPCSO[] offered = [.. Offered];
        FeaturedIAP = offered.Length == 0 ? null : offered[(Array.IndexOf(offered, FeaturedIAP) + 1) % offered.Length];
        FeaturedIAPChangedEvent.Invoke(this);
    }
}

public sealed class OrderFeverFeaturedIAPTellerCSOView : View<OrderFeverFeaturedIAPTellerCSO>
{
    /// <summary>The one in front, as a list: each offer can have a card of its own.</summary>
    public IReadOnlyList<OrderFeverIAPCSO> FeaturedIAP => Data?.FeaturedIAP is { } featured ? [featured] : [];

    protected override void Follow(OrderFeverFeaturedIAPTellerCSO data) => Listen(data.FeaturedIAPChangedEvent, TriggerChangedAll);
}

/// <summary>A tap on a boost that runs leads to more of it, if it is offered.</summary>
public sealed class ActiveTimeButton_ClickHandler_OrderFever : ActiveTimeButton_ClickHandler
{
    [Needed] public OrderFeverFeaturedIAPTellerCSO offers = null!;

    /// <summary>If set, only players whose last purchase of the boost was paid with game currency are led there.</summary>
    public PowerUpLastPurchaseSourceRememberCSO? purchaseRemember;

    public override void OnButtonClicked()
    {
        if (purchaseRemember is null or { LastPurchaseSource: PowerUpPurchaseSourceType.GameCurrency }) offers.Offered.FirstOrDefault()?.Open();
    }
}
