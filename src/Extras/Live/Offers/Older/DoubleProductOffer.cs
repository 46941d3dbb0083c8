namespace Varrow;

/// <summary>Sells two products, each for itself. It is over when the player has both.</summary>
public sealed class DoubleProductOffer : ProductOffer
{
    public KeyedValueSelector secondProduct = new(), secondProductSale = new();

    public Inventory.Product? SecondEffectiveProduct => Find(OnSale ? secondProductSale : secondProduct);

    public bool PurchasedFirst => base.Purchased;

    public bool PurchasedSecond => HasBought(secondProduct, secondProductSale);

    public override bool Purchased => PurchasedFirst && PurchasedSecond;

    public void PurchaseSecond(string? context) => Purchase(SecondEffectiveProduct, context);

    protected override bool IsOverWith(Inventory.Product bought) => Purchased;

    public override bool ContainsProduct(string id) => base.ContainsProduct(id) || id == secondProduct.StringValue || id == secondProductSale.StringValue;
}
