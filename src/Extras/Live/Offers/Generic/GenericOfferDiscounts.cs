using Engine;
using GameFrameworkV1;

namespace GenericOffers;

public sealed class GenericOfferBehavior_AlwaysDiscount : GenericOfferBehavior, IGenericOfferBehavior_DiscountTrigger
{
    [Needed] public CIAPTargetProduct discountProduct = null!;

    public IBool IsOnDiscount { get; } = new ConstantBool(true);

    public CIAPTargetProduct DiscountProduct => discountProduct;

    public IEnumerable<CIAPTargetProduct> AllProducts => [discountProduct];
}

/// <summary>Remembers that one of the products was bought, such as the normal one or that of the discount.</summary>
public sealed class GenericOfferBehavior_Bought : GenericOfferBehavior
{
    public List<CIAPTargetProduct> targetProducts = [];

    [Saved("Bought")] private readonly BasicBool _isBought = new();

    public IBool IsBought => _isBought;

    protected override void DoResume()
    {
        base.DoResume();
        foreach (CIAPTargetProduct product in targetProducts) Listen(product.OnPurchased, () => _isBought.SetValue(true));
    }
}
