using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using OstrelExtra.Composition;
using OstrelExtra.Times;
using Varrow;

namespace SandwichOffer;

/// <summary>Offers in parts that are taken one after the other. One comes each time that its hours come round; who was away misses none.</summary>
public sealed class SandwichOfferManagerCSO : ComposedSO, IShopOffer, IIntervalUpdatee
{
    private const float CheckInterval = 1;

    [LocaleKey] public string displayName = "";
    [LocaleKey] public string about = "";
    public Sprite? picture;

    /// <summary>Shows the one of now.</summary>
    [Needed] public NamedType<Popup> popup = null!;

    /// <summary>One begins only while it holds.</summary>
    [Needed] public BoolCSO available = null!;

    /// <summary>In the order in which they come.</summary>
    public List<SandwichOfferCSO> offers = [];

    /// <summary>When their hours begin, in UTC; each comes again after the interval.</summary>
    public List<TimePicker> startTimes = [];

    public TimeSpanPicker scheduleInterval = 86_400, duration = 21_600;

    /// <summary>How the player meets each of them for the first time. If left out, the hours hold from the beginning.</summary>
    public SandwichOffer_FirstCollectionTimer? firstCollection;

    /// <summary>Of these hours there was one already.</summary>
    [Saved("NextOfferMinActivatableTime")] private double _nextOfferMinActivatableTime;

    /// <summary>So many have begun.</summary>
    [Saved("OfferCount")] private int _count;

    [Saved("Status")] private bool _isActive;

    /// <summary>When the last one began.</summary>
    [Saved("SuggestedTime")] private double _suggestedTime;

    public CallbackList OnOfferChanged { get; set; } = new();

    /// <summary>Null between two.</summary>
    public SandwichOfferCSO? ActiveOffer => _isActive ? offers[(_count - 1) % offers.Count] : null;

    public bool IsOffered => _isActive;

    public string Title => T._(displayName);

    public string About => T._(about);

    public Sprite? Picture => picture;

    public string ButtonText => Next?.BuyingText ?? "";

    public bool HasGift => Next is { IsPaid: false };

    public double RemainingTime => _isActive ? Math.Max(0, _nextOfferMinActivatableTime - GameplayStatics.CurrentTime) : 0;

    /// <summary>The part whose turn it is.</summary>
    public SandwichOfferTierCSO? Next => ActiveOffer?.Tiers.FirstOrDefault(static tier => !tier.Bought);

    private bool IsFirstCollection => firstCollection != null && _count < offers.Count;

    private bool IsInHands => PopupController.Instance?.Container?.Popups.Any(open => open.GetType() == popup.Type) == true
        || ActiveOffer?.Tiers.Any(static tier => tier.IsBeingPaid) == true;

    public void Open()
    {
        Analytics.OnOfferClicked(Describe());
        PopupController.Instance?.Show(popup.Type, data: this);
    }

    internal SimpleAnalyticalOffer Describe() => new(Name, Name, "sandwich");

    /// <summary>For developers: the next one begins now, whatever the hour.</summary>
    public void Test_BeginNext() => Begin(GameplayStatics.CurrentTime + duration.Seconds);

    /// <summary>For developers: as if the player had never met any.</summary>
    public void Test_ResetAll()
    {
        (_nextOfferMinActivatableTime, _suggestedTime, _isActive, _count) = (0, 0, false, 0);
        OnOfferChanged.Invoke();
    }

    void IIntervalUpdatee.DoUpdateInterval(Updater.IntervalUpdate entry) => Check();

    protected override void DoResume()
    {
        base.DoResume();
        foreach (SandwichOfferTierCSO tier in offers.SelectMany(static offer => offer.Tiers)) Listen(tier.OnTierClaimed, OnOfferChanged.Invoke);
        Listen(available, Check);
        Updater.RegisterInterval(this, CheckInterval);
        EndWith(() => Updater.UnregisterInterval(this));
        Check();
    }

    private void Check()
    {
        double now = GameplayStatics.CurrentTime;
        // The money for one can arrive when it is long over.
        foreach (SandwichOfferCSO over in offers)
            if (over != ActiveOffer) over.ClaimFreeTierAfterIAPTier();
        if (ActiveOffer is { } offer)
        {
            if (IsInHands || !offer.IsAllTierBought && now < _nextOfferMinActivatableTime) return;
            offer.ClaimFreeTierAfterIAPTier();
            _isActive = false;
        }
        else if (available.Value && FindEnd(now) is { } end)
        {
            Begin(end);
            return;
        }
        else return;
        OnOfferChanged.Invoke();
    }

    private void Begin(double end)
    {
        (_nextOfferMinActivatableTime, _suggestedTime, _isActive, _count) = (end, GameplayStatics.CurrentTime, true, _count + 1);
        ActiveOffer!.ResetOffer();
        OnOfferChanged.Invoke();
    }

    /// <returns>When an offer that begins now ends; null if none may begin.</returns>
    private double? FindEnd(double now)
    {
        if (IsFirstCollection) return _count == 0 || now >= _suggestedTime + firstCollection!.waitNextOfferFromStartDuration.Seconds ? now + firstCollection!.offerDuration.Seconds : null;
        if (now < _nextOfferMinActivatableTime) return null;
        foreach (TimePicker start in startTimes)
        {
            double since = now - start.GetTimeAsSecondFromEpoch(), into = since % scheduleInterval.Seconds;
            // Hours that had begun before the first time round was over don't count.
            if (since >= 0 && into < duration.Seconds && (firstCollection == null || now - into >= _nextOfferMinActivatableTime)) return now - into + duration.Seconds;
        }
        return null;
    }
}

/// <summary>One comes some time after the other, whatever the hour.</summary>
public sealed class SandwichOffer_FirstCollectionTimer
{
    public TimeSpanPicker offerDuration = 86_400, waitNextOfferFromStartDuration = 86_400;
}

/// <summary>One of them.</summary>
public sealed class SandwichOfferCSO : ComposedSO
{
    public List<SandwichOfferTierCSO> tiers = [];

    public IReadOnlyList<SandwichOfferTierCSO> Tiers => tiers;

    public bool IsAllTierBought => tiers.TrueForAll(static tier => tier.Bought);

    protected override bool DoHasPersistentData => false;

    public void ResetOffer() => tiers.ForEach(static tier => tier.ResetAll());

    /// <summary>Whoever has paid gets the free parts, too, without having to take them.</summary>
    public void ClaimFreeTierAfterIAPTier()
    {
        for (int i = tiers.FindIndex(static tier => tier is { IsPaid: true, Bought: true }); i >= 0 && i < tiers.Count; i++)
            if (tiers[i] is { Bought: false, CurrentBuyer.RequirementType: Shop.BuyingRequirementType.Free } free) free.AttemptPurchase();
    }

    protected override void DoInitBind()
    {
        base.DoInitBind();
        for (int i = 1; i < tiers.Count; i++) tiers[i].Previous = tiers[i - 1];
    }
}
