using Engine;

namespace Brackwen.OrderFeature;

// What the player and the trucks do with an order.
public sealed partial class Order
{
    [DeclaredOnly]
    public void Accept() { }

    [DeclaredOnly]
    public void AcceptVIP() { }

    [DeclaredOnly]
    public void SetVIP() { }

    [DeclaredOnly]
    public void Reject() { }

    [DeclaredOnly]
    public void Cancel() { }

    [DeclaredOnly]
    public void Fulfill(int toFulfill) { }

    [DeclaredOnly]
    public void FulfillWithoutPayment(int toFulfill) { }

    [DeclaredOnly]
    public void Claim(bool isClaimVIP = false) { }

    [DeclaredOnly]
    public bool HasProductionOrEnoughStock() => false;
}
