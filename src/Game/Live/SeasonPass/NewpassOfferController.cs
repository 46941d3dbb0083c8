using Engine;
using OstrelExtra.Composition;
using Varrow;

/// <summary>Offers that come while the pass above runs, and that can be bought again in its next run.</summary>
public sealed class NewpassOfferController : ComposedSO, INewpassChild
{
    public List<ProductOffer> offers = [];

    /// <summary>Their purchases count for one run of the pass, too.</summary>
    public List<KeyedValueSelector> products = [];

    public List<TriggerOfferEntry> offerTriggers = [];

    protected override bool DoHasPersistentData => false;

    void INewpassChild.OnPassEnd(Newpass pass)
    {
        foreach (ProductOffer offer in offers)
            if (offer.CurrentState == ProductOffer.State.Activated) offer.ManualDeactivate();
    }

    void INewpassChild.OnPassRenew(Newpass pass)
    {
        foreach (ProductOffer offer in offers) offer.Reset();
        IEnumerable<string?> sold = offers.SelectMany(static offer => new[] { offer.Product?.id, offer.EffectiveProduct?.id }).Concat(products.Select(static product => product.StringValue));
        foreach (string id in sold.OfType<string>().Distinct().Where(Store.HasBought)) Store.ResetPurchase(id);
    }

    protected override void DoResume()
    {
        base.DoResume();
        foreach (TriggerOfferEntry entry in offerTriggers)
        {
            Listen(entry.condition, () => TryActivate(entry));
            TryActivate(entry);
        }
    }

    /// <summary>A frame later: what only flickers opens nothing.</summary>
    private static void TryActivate(TriggerOfferEntry entry) => Executor.Instance?.Delay(0, () =>
    {
        if (entry.condition.Value && entry.offer.CurrentState == ProductOffer.State.Waiting) entry.offer.ManualActivate();
    });

    public sealed class TriggerOfferEntry
    {
        [Needed] public BoolCSO condition = null!;
        [Needed] public ProductOffer offer = null!;
    }
}
