namespace Varrow;

/// <summary>Shows a product of the store, and buys it.</summary>
public sealed class ProductView : ADataProvider
{
    public string productId = "";

    /// <summary>Null if the catalogue does not have it.</summary>
    public Inventory.Product? Product => Inventory.Instance?.Find(productId);

    public override Type GetDataType() => typeof(Inventory.Product);

    public override object? GetData() => Product;

    public void DoPurchase() => Store.Instance?.Purchase(productId, PurchaseContext.At(this, productId));

    protected override void OnEnabled() => this.Listen(Store.Instance?.Purchased, TriggerChangedAll);
}
