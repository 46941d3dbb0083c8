using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using OstrelExtra.Composition;
using Varrow.Idle;

/// <summary>Begins anew with each live event.</summary>
public interface ILTEOfferSystemElement
{
    /// <summary>Elements with a lower number are reset first.</summary>
    double ResetOrder => 0;

    void ResetData();
}

/// <summary>All offers of a live event.</summary>
public interface ILTEOfferSystem
{
    IReadOnlyList<ILTEOffer> AllOffers { get; }

    /// <summary>The one on the button beside the world; null while there is none.</summary>
    ILTEOffer? FeaturedOffer { get; }

    /// <summary>Whether anything is shown of them.</summary>
    BoolCSO? ActiveCondition { get; }

    CallbackList<ILTEOfferSystem> OnFeaturedOfferChanged { get; }
}

/// <summary>Puts one after the other in front, the newest first.</summary>
[BeginsAfter(typeof(LTEOffer))]
public sealed class LTEOfferSystem : ComposedSO, ILTEOfferSystem, IEventWorldElement
{
    private const float Tick = 1;

    public List<LTEOffer> offers = [];
    public BoolCSO? activeCondition;

    /// <summary>In seconds.</summary>
    public int offerRotationInterval = 120;

    /// <summary>What else begins anew stands below it.</summary>
    public ContainerCSO? systemContainer;

    /// <summary>The offers that take turns in front, the latest first.</summary>
    [Reset] private readonly List<ILTEOffer> _featuredOfferPool = [];
    [Reset] private int _featuredIndex;
    [Reset] private float _featuredTimer;

    public IReadOnlyList<ILTEOffer> AllOffers => offers;

    [field: Reset] public ILTEOffer? FeaturedOffer { get; private set; }

    public BoolCSO? ActiveCondition => activeCondition;

    public CallbackList<ILTEOfferSystem> OnFeaturedOfferChanged { get; set; } = new();

    double IEventWorldElement.ExecutionOrder => -9999;

    void IEventWorldElement.OnBeforeJoinEvent_Phase1() { }

    void IEventWorldElement.OnBeforeJoinEvent_Phase2() => ResetAll();

    /// <summary>Puts all offers back to what a new event finds.</summary>
    public void ResetAll()
    {
        ILTEOfferSystemElement[] elements = [.. this.Iterate().Concat(systemContainer.Iterate()).OfType<ILTEOfferSystemElement>().Distinct()];
        foreach (ILTEOfferSystemElement element in elements.OrderBy(static element => element.ResetOrder)) element.ResetData();
        foreach (LTEOffer offer in offers) offer.TryActivate();
    }

    protected override IEnumerable<IComposable> GenerateChildren() => offers;

    protected override void DoResume()
    {
        base.DoResume();
        foreach (LTEOffer offer in offers) Listen(offer.OnStateChanged, RefreshFeaturedOfferRotation);
        RefreshFeaturedOfferRotation();
        Listen(Updater.Every(Tick), FeatureNext);
    }

    private void FeatureNext()
    {
        if (!World.Activated || _featuredOfferPool.Count == 0 || (_featuredTimer += Tick) < offerRotationInterval) return;
        _featuredTimer = 0;
        Feature((_featuredIndex + 1) % _featuredOfferPool.Count);
    }

    /// <summary>A new offer is in front at once; one that goes leaves the others as they are.</summary>
    private void RefreshFeaturedOfferRotation()
    {
        List<ILTEOffer> pool = [.. offers.Where(static offer => offer is { IsActive: true, showInMainUIBtn: true }).Reverse()
            .OrderByDescending(static offer => offer.ActivateTimestamp)];
        bool hasNew = pool.Except(_featuredOfferPool).Any();
        _featuredOfferPool.Clear();
        _featuredOfferPool.AddRange(pool);
        if (hasNew) _featuredTimer = 0;
        Feature(hasNew || FeaturedOffer == null ? 0 : Math.Max(0, pool.IndexOf(FeaturedOffer)));
    }

    private void Feature(int index)
    {
        _featuredIndex = index;
        ILTEOffer? next = _featuredOfferPool.ElementAtOrDefault(index);
        if (next == FeaturedOffer) return;
        FeaturedOffer = next;
        OnFeaturedOfferChanged.Invoke(this);
    }
}
