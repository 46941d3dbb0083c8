using Varrow;

/// <summary>The player has paid with money.</summary>
public sealed class IAPPurchasedAction(Inventory.Product product) : IAction
{
    public Inventory.Product Product => product;
}
