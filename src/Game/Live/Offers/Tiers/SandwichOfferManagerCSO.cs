using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using OstrelExtra.Composition;
using OstrelExtra.Times;
using Varrow;

namespace SandwichOffer;

/// <summary>Offers in parts that are taken one after the other. One comes each time that its hours come round.</summary>
public sealed class SandwichOfferManagerCSO : ComposedSO, IShopOffer
{
    private const float CheckInterval = 1;

    [LocaleKey] public string displayName = "";
    [LocaleKey] public string about = "";
    public Sprite? picture;

    /// <summary>What reports call it, and others of its kind.</summary>
    public string reportedAs = "sandwich_offer", reportedGroup = "sandwich";

    /// <summary>Shows the one of now.</summary>
    [Needed] public NamedType<Popup> popup = null!;

    /// <summary>An offer begins only while this is true.</summary>
    [Needed] public BoolCSO available = null!;

    /// <summary>In the order in which they come.</summary>
    public List<SandwichOfferCSO> offers = [];

    /// <summary>When their hours begin, in UTC; each comes again after the interval.</summary>
    public List<TimePicker> startTimes = [];

    public TimeSpanPicker scheduleInterval = 86_400, duration = 21_600;

    /// <summary>How the player meets each of them for the first time. If left out, the hours hold from the beginning.</summary>
    public SandwichOffer_FirstCollectionTimer? firstCollection;

    /// <summary>No other offer comes before this time.</summary>
    [SavedMoment("NextOfferMinActivatableTime")] private double _nextOfferMinActivatableTime;

    /// <summary>The place of the last one among the <see cref="offers"/>, from 1 on. Earlier versions went on counting.</summary>
    [Saved("OfferCount")] private int _last;

    [Saved("Status")] private bool _isActive;

    /// <summary>When the last one began.</summary>
    [SavedMoment("SuggestedTime")] private double _suggestedTime;

    /// <summary>The first time round is over.</summary>
    [Saved("FinishedCollectionCounter")] private bool _hasMetAll;

    private IReadOnlyList<SandwichOfferTurn> _firstTurns = [], _turns = [];
    private SandwichOfferHours _hours = null!;

    public CallbackList OnOfferChanged { get; set; } = new();

    /// <summary>The offer that runs now; null in a pause between two.</summary>
    public SandwichOfferCSO? ActiveOffer => _isActive ? Last : null;

    public bool IsOffered => _isActive;

    public string Title => T._(displayName);

    public string About => T._(about);

    public Sprite? Picture => picture;

    public string ButtonText => Next?.BuyingText ?? "";

    public bool HasGift => Next is { IsPaid: false };

    public double RemainingTime => _isActive ? Math.Max(0, _nextOfferMinActivatableTime - GameplayStatics.CurrentTime) : 0;

    /// <summary>The part whose turn it is.</summary>
    public SandwichOfferTierCSO? Next => ActiveOffer?.Tiers.FirstOrDefault(static tier => !tier.Bought);

    private SandwichOfferCSO? Last => _last == 0 ? null : offers[(_last - 1) % offers.Count];

    private bool IsFirstCollection => firstCollection != null && !_hasMetAll;

    private bool IsInHands => PopupController.Opened.Any(open => open.GetType() == popup.Type)
        || ActiveOffer?.Tiers.Any(static tier => tier.IsBeingPaid) == true;

    /// <summary>In place of what is written here. For before the game begins, like <see cref="SetTurns"/>.</summary>
    public void SetFirstTurns(IReadOnlyList<SandwichOfferTurn> turns) => _firstTurns = turns;

    public void SetTurns(IReadOnlyList<SandwichOfferTurn> turns, SandwichOfferHours hours) => (_turns, _hours) = (turns, hours);

    public void Open()
    {
        Analytics.OnOfferClicked(Describe());
        PopupController.Open(popup.Type, this);
    }

    internal SimpleAnalyticalOffer Describe() => new(Name, Name, reportedGroup);

    /// <summary>For developers: the next one begins now, whatever the hour.</summary>
    public void Test_BeginNext()
    {
        SandwichOfferTurn next = _turns[(PlaceOfLast(_turns) + 1) % _turns.Count];
        Begin(next.Offer, GameplayStatics.CurrentTime + next.Duration);
    }

    /// <summary>For developers: the last one begins anew.</summary>
    /// <param name="seconds">How long it lasts.</param>
    public void Test_BeginAnew(double seconds)
    {
        if (Last is { } offer) Begin(offer, GameplayStatics.CurrentTime + seconds);
    }

    /// <summary>For developers: as if the player had just met each of them once.</summary>
    public void Test_EndFirstRound()
    {
        Test_ResetAll();
        EndFirstRound(GameplayStatics.CurrentTime);
    }

    /// <summary>For developers: as if the player had never met any.</summary>
    public void Test_ResetAll()
    {
        (_nextOfferMinActivatableTime, _suggestedTime, _isActive, _last, _hasMetAll) = (0, 0, false, 0, false);
        OnOfferChanged.Invoke();
    }

    protected override void DoInitBind()
    {
        base.DoInitBind();
        foreach (SandwichOfferCSO offer in offers) offer.ReportedAs = reportedAs;
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        if (_firstTurns.Count == 0 && firstCollection is { } first)
            _firstTurns = [.. offers.Select(offer => new SandwichOfferTurn(offer, first.offerDuration.Seconds, first.waitNextOfferFromStartDuration.Seconds))];
        if (_turns.Count == 0)
            SetTurns([.. offers.Select(offer => new SandwichOfferTurn(offer, duration.Seconds))],
                new([.. startTimes.Select(static start => start.GetTimeAsSecondFromEpoch())], scheduleInterval.Seconds));
    }

    protected override void DoResume()
    {
        base.DoResume();
        foreach (SandwichOfferTierCSO tier in offers.SelectMany(static offer => offer.Tiers)) Listen(tier.OnTierClaimed, OnOfferChanged.Invoke);
        Listen(available, Check);
        Listen(Updater.Every(CheckInterval), Check);
        Check();
    }

    private void Check()
    {
        double now = GameplayStatics.CurrentTime;
        // The money for one can arrive when it is long over.
        foreach (SandwichOfferCSO over in offers)
            if (over != ActiveOffer) GiveRest(over);
        if (ActiveOffer is { } offer)
        {
            if (IsInHands || !offer.IsAllTierBought && now < _nextOfferMinActivatableTime) return;
            GiveRest(offer);
            _isActive = false;
            OnOfferChanged.Invoke();
        }
        if (available.Value && FindNext(now) is var (next, end)) Begin(next, end);
    }

    private void GiveRest(SandwichOfferCSO offer)
    {
        if (!offer.ClaimFreeTierAfterIAPTier()) return;
        AlertPopupData news = new()
        {
            TitleText = Title, MessageText = T._("Offer/Rest has come"), YesText = T._("General/OK"), HasNoButton = false, IsThanks = true,
        };
        PopupQueuer.Instance.Queue(new(typeof(AlertPopup)) { data = news });
    }

    private void Begin(SandwichOfferCSO offer, double end)
    {
        (_nextOfferMinActivatableTime, _suggestedTime, _isActive, _last) = (end, GameplayStatics.CurrentTime, true, offers.IndexOf(offer) + 1);
        offer.ResetOffer();
        OnOfferChanged.Invoke();
    }

    /// <summary>From the next round of hours on they follow each other as for everybody.</summary>
    private void EndFirstRound(double end) => (_hasMetAll, _last, _nextOfferMinActivatableTime) = (true, 0, _hours.NextRound(end));

    /// <returns>What begins now, and when it ends; null if nothing may begin.</returns>
    private (SandwichOfferCSO Offer, double End)? FindNext(double now)
    {
        if (IsFirstCollection)
        {
            if (_firstTurns.ElementAtOrDefault(PlaceOfLast(_firstTurns) + 1) is { } first)
                return Last == null || now >= _suggestedTime + first.Wait ? (first.Offer, now + first.Duration) : null;
            // The last one may have ended while nobody was here.
            EndFirstRound(Math.Min(now, _nextOfferMinActivatableTime));
        }
        if (now < _nextOfferMinActivatableTime) return null;
        // A player who was away has missed the offers of that time.
        double place = Last != null ? Math.Max(0, PlaceOfLast(_turns)) + _hours.CountBetween(_suggestedTime, now)
            : _nextOfferMinActivatableTime > 0 ? _hours.CountBetween(_nextOfferMinActivatableTime, now) : 0;
        SandwichOfferTurn next = _turns[(int)(place % _turns.Count)];
        return _hours.FindEnd(now, next.Duration) is { } end ? (next.Offer, end) : null;
    }

    /// <returns>-1 if there is none, or it does not come any more.</returns>
    private int PlaceOfLast(IReadOnlyList<SandwichOfferTurn> turns) =>
        turns.Index().Where(turn => turn.Item.Offer == Last).Select(static turn => turn.Index).FirstOrDefault(-1);
}

/// <summary>One comes some time after the other, whatever the hour.</summary>
public sealed class SandwichOffer_FirstCollectionTimer
{
    public TimeSpanPicker offerDuration = 86_400, waitNextOfferFromStartDuration = 86_400;
}

/// <summary>One offer, made of tiers that are taken one after the other.</summary>
public sealed class SandwichOfferCSO : ComposedSO
{
    public List<SandwichOfferTierCSO> tiers = [];

    public IReadOnlyList<SandwichOfferTierCSO> Tiers => tiers;

    internal string ReportedAs { get; set; } = "";

    public bool IsAllTierBought => tiers.TrueForAll(static tier => tier.Bought);

    public void ResetOffer() => tiers.ForEach(static tier => tier.ResetAll());

    /// <summary>Gives the free tiers behind a paid one that was bought, without a tap on each.</summary>
    /// <returns>Whether there were any.</returns>
    public bool ClaimFreeTierAfterIAPTier()
    {
        int before = tiers.Count(static tier => tier.Bought);
        for (int i = tiers.FindIndex(static tier => tier is { IsPaid: true, Bought: true }); i >= 0 && i < tiers.Count; i++)
            if (tiers[i] is { Bought: false, CurrentBuyer.RequirementType: Shop.BuyingRequirementType.Free } free) free.AttemptPurchase();
        return tiers.Count(static tier => tier.Bought) > before;
    }

    protected override void DoInitBind()
    {
        base.DoInitBind();
        foreach ((int i, SandwichOfferTierCSO tier) in tiers.Index()) (tier.Offer, tier.Previous) = (this, tiers.ElementAtOrDefault(i - 1));
    }
}
