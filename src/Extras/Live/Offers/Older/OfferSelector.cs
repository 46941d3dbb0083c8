using Varrow;
using Varrow.Idle;

/// <summary>Names an offer of the world where the player is by what it is there for.</summary>
public sealed class OfferSelector : PropertySelector<OfferManager, ProductOffer>
{
    /// <summary>Null if there is none just now.</summary>
    public ProductOffer? Value => World.Shown?.OfferManager is { } manager ? Property?.GetValue(manager) as ProductOffer : null;
}
