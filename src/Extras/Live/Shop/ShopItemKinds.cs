using Engine;

namespace Shop;

/// <summary>Sells a product of the store.</summary>
public sealed class ShopItemIAPCSO : ShopItemCSO
{
    [Needed] public CIAPProductToBonus productToBonus = null!;

    public override CIAPProductToBonus ProductToBonus => productToBonus;
}

/// <summary>Sells business points: those below it for the game's money, or those of a product.</summary>
public sealed class ShopItemBizpointCSO : ShopItemCSO
{
    public enum BizpointItemMode
    {
        BizpointByIAP = 1,
        BizpointByCurrency = 2,
    }

    public BizpointItemMode bizpointMode = BizpointItemMode.BizpointByCurrency;

    /// <summary>For <see cref="BizpointItemMode.BizpointByIAP"/>.</summary>
    public CIAPProductToBonus? productToBonus;

    public override CIAPProductToBonus? ProductToBonus => bizpointMode == BizpointItemMode.BizpointByIAP ? productToBonus : null;
}
