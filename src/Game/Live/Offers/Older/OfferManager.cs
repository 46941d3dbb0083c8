/*
 * Chooses one offer to open as a popup and one for the button beside the world, and stores the
 * progress of all its offers. It listens to them from wake-up on, and resuming makes a first
 * choice from the states they then have. Later each state change makes both choices anew, with the
 * offer itself as candidate if it has news. Outside the main world a timer also moves the button
 * along the running offers.
 */
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using Varrow;
using static Varrow.ProductOffer;

/// <summary>The offers of a world. It says which of them opens by itself next, and which has the button beside the world.</summary>
[BeginsAfter(typeof(ProductOffer))]
public sealed class OfferManager : AssetContent
{
    /// <summary>The name of its record in old save files.</summary>
    public const string Key = "offer_manager";

    public List<ProductOffer> offers = [];

    private const float Tick = 1, TurnSeconds = 120;

    /// <summary>The offer whose button stays while it runs; at an event, until it is the turn of the next.</summary>
    [Reset] private string _lastBannerNotice = "";

    [Reset] private float _turn;

    /// <summary>Raised with an offer, and whether its popup wants to open now.</summary>
    public CallbackList<ProductOffer?, bool> OnNoticePopupOfferChanged { get; set; } = new();

    public CallbackList<ProductOffer?> OnNoticeBannerOfferChanged { get; set; } = new();

    [PropertyIdentifier] public ProductOffer? OfferForPopupNotice { get; private set; }

    [PropertyIdentifier] public ProductOffer? OfferForBannerNotice { get; private set; }

    /// <param name="candidate">Has just begun, or has its last chance.</param>
    public void FindOfferForPopupNotice(ProductOffer? candidate)
    {
        IEnumerable<ProductOffer> noticed = offers.Where(static offer => offer.popupNotice);
        // A candidate wins, then an offer in its last chance, then the running one that ends
        // first.
        OfferForPopupNotice = candidate ?? FindLastChance(noticed) ?? FindSoonest(noticed);
        OnNoticePopupOfferChanged.Invoke(OfferForPopupNotice, candidate != null);
    }

    /// <inheritdoc cref="FindOfferForPopupNotice"/>
    public void FindOfferForBannerNotice(ProductOffer? candidate)
    {
        IEnumerable<ProductOffer> noticed = offers.Where(static offer => offer.bannerNotice);
        // The button stays with its running offer. With A on it ending in 100 seconds and B in 50,
        // and no last chance, a null candidate keeps A, though the popup would get B.
        OfferForBannerNotice = candidate ?? FindLastChance(noticed)
            ?? noticed.FirstOrDefault(offer => offer.key == _lastBannerNotice && offer.CurrentState == State.Activated) ?? FindSoonest(noticed);
        _lastBannerNotice = OfferForBannerNotice?.key ?? "";
        // A candidate gets a full turn before the timer moves on.
        if (candidate != null) _turn = 0;
        OnNoticeBannerOfferChanged.Invoke(OfferForBannerNotice);
    }

    /// <summary>
    /// Each offer goes back to waiting and raises its state change, which makes both choices again.
    /// </summary>
    public void Reset()
    {
        foreach (ProductOffer offer in offers) offer.Reset();
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        // Some begin before the manager does.
        foreach (ProductOffer offer in offers) Listen(offer.StateChanged, OnStateChanged);
    }

    protected override void DoResume()
    {
        base.DoResume();
        FindOfferForBannerNotice(null);
        FindOfferForPopupNotice(null);
        Listen(Store.Instance.PurchaseValidated, OnPurchaseValidated);
        if (!World.IsMainWorld) Listen(Updater.Every(Tick), TakeTurns);
    }

    protected override void DoSave(PersistentData data)
    {
        base.DoSave(data);
        // An offer's key names its record, so a changed key no longer finds the old progress.
        foreach (ProductOffer offer in offers) data.Store(offer.key, offer);
    }

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        foreach (ProductOffer offer in offers) data.Load(offer.key, offer);
    }

    /// <summary>
    /// Of several, the one whose time ended latest.
    /// </summary>
    private static ProductOffer? FindLastChance(IEnumerable<ProductOffer> noticed) =>
        noticed.Where(static offer => offer.CurrentState == State.LastChance).OrderBy(static offer => offer.EndTime).LastOrDefault();

    private static ProductOffer? FindSoonest(IEnumerable<ProductOffer> noticed) =>
        noticed.Where(static offer => offer.CurrentState == State.Activated).MinBy(static offer => offer.EndTime);

    /// <summary>One follows the other on the button, the newest first.</summary>
    private void TakeTurns()
    {
        // Time counts only while the world is active; the 120th tick moves the button.
        if (!World.Activated || (_turn += Tick) < TurnSeconds) return;
        _turn = 0;
        List<ProductOffer> running = [.. offers.Where(static offer => offer is { bannerNotice: true, CurrentState: State.Activated })
            .OrderByDescending(static offer => offer.StartTime)];
        // With three running, index 2 leads back to 0. If the shown offer isn't among them,
        // IndexOf gives -1, which leads to the newest.
        if (running.Count > 0) FindOfferForBannerNotice(running[(running.IndexOf(OfferForBannerNotice!) + 1) % running.Count]);
    }

    private void OnStateChanged(ProductOffer offer, State before)
    {
        // Buying one part of an offer can raise this with the state unchanged, so a running offer
        // is news only if it wasn't running before.
        bool isNews = offer.CurrentState == State.LastChance || offer.CurrentState == State.Activated && before != State.Activated;
        FindOfferForPopupNotice(isNews && offer.popupNotice ? offer : null);
        FindOfferForBannerNotice(isNews && offer.bannerNotice ? offer : null);
    }

    private void OnPurchaseValidated(string productId)
    {
        if (Inventory.Instance.Find(productId) is not { } bought) return;
        // Several offers may match by category; the first in the list gets the sale.
        ProductOffer? sold = offers.Find(offer => offer.CurrentState != State.Rejected && offer.ProductOfConcern(bought));
        // An offer that ignores analytics stops here, so its own listeners aren't told either.
        if (sold is not { ignoreAnalytics: false }) return;
        Analytics.OnOfferPurchased(sold.Describe(bought));
        sold.OnPurchaseValidated.Invoke(bought, new Dictionary<string, string> { ["SKU"] = bought.id, ["time"] = $"{sold.PurchaseTimer}" });
    }
}
