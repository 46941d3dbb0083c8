using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;

namespace Varrow;

/// <summary>Sells one product for a time, perhaps cheaper than usual.</summary>
[DeclaredOnly]
public class ProductOffer : AssetContent
{
    public enum State
    {
        Rejected = -1,
        Waiting = 0,
        Activated = 1,
        LastChance = 2,
        Expired = 3,
        Purchased = 4,
    }

    /// <summary>With the state before.</summary>
    public CallbackList<ProductOffer, State> StateChanged { get; set; } = new();

    public CallbackList<ProductOffer, Inventory.Product> OfferPurchased { get; set; } = new();

    public State CurrentState => State.Rejected;

    public bool Available => false;

    /// <summary>What it costs normally.</summary>
    public Inventory.Product? Product => null;

    /// <summary>What is sold now.</summary>
    public Inventory.Product? EffectiveProduct => null;

    public void ManualActivate() { }

    public void ManualDeactivate() { }

    /// <summary>As if it had never begun.</summary>
    public void Reset() { }
}
