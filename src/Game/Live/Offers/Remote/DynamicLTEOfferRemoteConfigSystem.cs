/*
 * Applies remote settings to live event offers: Apply hands ReadOffer to ReadEntries, then sets
 * the switch and the product id of the offer in each entry it gets back.
 */
using Engine;

/// <summary>Lets the makers switch off offers of live events, or sell them under another price.</summary>
public sealed class DynamicLTEOfferRemoteConfigSystem : OfferRemoteConfigSystem
{
    /// <summary>What the makers call an offer.</summary>
    public sealed class Mapping
    {
        public string offerId = "";
        [Needed] public LTEOffer offer = null!;
    }

    private sealed record DynamicLTEOfferRemoteConfig(LTEOffer Offer, string OfferId, bool Enable, string? ProductId);

    public List<Mapping> offerOverriderMappings = [];
    public List<string> allowedProductIds = [];

    protected override void Apply(MeridelSDKRemoteConfig config)
    {
        foreach (DynamicLTEOfferRemoteConfig entry in ReadEntries(config, "lte_offer_configs", ReadOffer))
        {
            entry.Offer.SetRemoteOverrided(entry.Enable);
            // Null brings back the product's own id, so an entry without one undoes an earlier
            // override.
            entry.Offer.TargetProduct.SetOverridingProductId(entry.ProductId);
            // Comes after the override, because ProductID already answers with the new id here.
            NameTarget(entry.Offer.TargetProduct.ProductID, entry.OfferId);
        }
    }

    private DynamicLTEOfferRemoteConfig? ReadOffer(MeridelSDKRemoteConfigReader reader, string id)
    {
        if (offerOverriderMappings.Find(mapping => mapping.offerId == id) is not { } mapping)
        {
            Logger.Error<DynamicLTEOfferRemoteConfigSystem>("No remote config found for offer {0}", id);
            return null;
        }
        // Without the key the offer counts as on; only a false that was read switches it off.
        bool isOn = !reader.TryGetValue($"{id}.enable", out bool enable) || enable;
        string? productId = reader.TryGetValue($"{id}.product_id", out string? product) ? product : null;
        // A refused product id drops the whole entry, its switch included; a missing one needs no
        // check.
        return productId == null || IsProductValid(productId, allowedProductIds) ? new(mapping.offer, id, isOn, productId) : null;
    }
}
