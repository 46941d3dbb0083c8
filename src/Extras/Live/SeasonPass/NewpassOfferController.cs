using Engine;
using OstrelExtra.Composition;
using Varrow;

/// <summary>Offers that come while the pass above runs, and that can be bought again in its next run.</summary>
public sealed class NewpassOfferController : ComposedSO, INewpassChild, IOfferVisualInterceptor
{
    public List<ProductOffer> offers = [];

    /// <summary>Their purchases count for one run of the pass, too.</summary>
    public List<KeyedValueSelector> products = [];

    public List<TriggerOfferEntry> offerTriggers = [];

    /// <summary>Offers whose buttons have the icon of the pass while the pass is active.</summary>
    public List<ProductOffer> offersWithInterceptor = [];

    public Newpass Pass { get; private set; } = null!;

    Sprite? IOfferVisualInterceptor.GetOverrideButtonSprite(ProductOffer offer) => Pass.VisualConfig.OfferButtonIcon;

    void INewpassChild.OnPassEnd(Newpass pass)
    {
        foreach (ProductOffer offer in offers) offer.ManualDeactivate();
    }

    void INewpassChild.OnPassRenew(Newpass pass)
    {
        foreach (ProductOffer offer in offers) offer.Reset();
        IEnumerable<string?> sold = offers.SelectMany(static offer => new[] { offer.product, offer.productSale }).Concat(products)
            .Select(static product => product.StringValue);
        foreach (string id in sold.OfType<string>().Distinct().Where(Store.HasBought)) Store.ResetPurchase(id);
        foreach (ProductOffer offer in offers) offer.BeginAnew();
    }

    void INewpassChild.OnPassRenewed(Newpass pass)
    {
        foreach (TriggerOfferEntry entry in offerTriggers) TryActivate(entry);
    }

    protected override void OnParentSet() => Pass = RequireNearestParent<Newpass>();

    protected override void DoResume()
    {
        base.DoResume();
        foreach (TriggerOfferEntry entry in offerTriggers)
        {
            Listen(entry.condition, () => TryActivate(entry));
            TryActivate(entry);
        }
        Listen(Pass.Active.OnActiveChanged, ChangeLooks);
        ChangeLooks();
    }

    /// <summary>Opens the offer a frame later, so that what only flickers opens nothing.</summary>
    private static void TryActivate(TriggerOfferEntry entry) => Executor.Instance.Delay(0, () =>
    {
        if (entry.condition.Value && entry.offer.CurrentState == ProductOffer.State.Waiting) entry.offer.ManualActivate();
    });

    private void ChangeLooks()
    {
        foreach (ProductOffer offer in offersWithInterceptor)
        {
            if (Pass.IsActive) offer.AddVisualInterceptor(this);
            else offer.RemoveVisualInterceptor(this);
        }
    }

    public sealed class TriggerOfferEntry
    {
        [Needed] public BoolCSO condition = null!;
        [Needed] public ProductOffer offer = null!;
    }
}
