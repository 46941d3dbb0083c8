namespace Varrow;

/// <summary>Shows a product of the store, and buys it. Each <see cref="ProductBonusView"/> below it is there for one thing that it brings.</summary>
public sealed class ProductView : ADataProvider
{
    public string productId = "";

    public string ProductId
    {
        get => productId;
        set
        {
            productId = value;
            Refresh();
        }
    }

    /// <summary>Null if the catalogue does not have it.</summary>
    public Inventory.Product? Product => Inventory.Instance.Find(productId);

    public override Type GetDataType() => typeof(Inventory.Product);

    public override object? GetData() => Product;

    /// <summary>Sells nothing that belongs to another world.</summary>
    public void DoPurchase()
    {
        if (Product is not { Available: false }) Store.Instance.Purchase(productId, PurchaseContext.At(this, productId));
    }

    protected override void OnEnabled()
    {
        this.Listen(Store.Instance.Purchased, TriggerChangedAll);
        Refresh();
    }

    private void Refresh()
    {
        foreach (IGrouping<Inventory.BonusType, ProductBonusView> places in Object.GetAllInChildren<ProductBonusView>(true)
            .GroupBy(static place => place.bonusType))
        {
            Inventory.Bonus[] bonuses = Product?.BonusesByType(places.Key) ?? [];
            foreach ((int index, ProductBonusView place) in places.Index())
            {
                place.Object.Active = index < bonuses.Length;
                place.Setup(bonuses.ElementAtOrDefault(index));
            }
        }
        TriggerChangedAll();
    }
}
