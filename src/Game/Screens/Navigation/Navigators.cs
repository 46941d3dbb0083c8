using KZRA.Supports.Redirecting;
using OstrelExtra.Composition;
using Shop;

/// <summary>A content that takes the player somewhere.</summary>
public abstract class NavigatorCSO : ComposedSO
{
    public abstract void Navigate();
}

/// <summary>Leads to something that the shop sells.</summary>
public sealed class NavigatorCSO_ToShop : NavigatorCSO
{
    public ShopManagerType targetShopManagerType = ShopManagerType.MainShop;
    public ShopPageType targetPageType;
    public ShopSectionType targetSectionType;

    public override void Navigate() =>
        RedirectRegistry.Lead(new RedirectTarget_ToShopSection(targetShopManagerType, targetPageType, targetSectionType));
}

/// <summary>Leads to the vehicles.</summary>
public sealed class NavigatorCSO_ToVehicles : NavigatorCSO
{
    public override void Navigate() =>
        RedirectRegistry.Lead(new RedirectTarget_OpenPopupAndSwitchTab(typeof(MWVPopup), "Vehicles"));
}
