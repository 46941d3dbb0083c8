using Brackwen.ResourceConvertFeature;
using KZRA.Supports.Redirecting;
using Shop;
using Varrow;

/// <summary>Sells what is missing for something.</summary>
public sealed class ResourceExchangePopup : MVCViewPopup<ResourceExchangeDisplayData>
{
    protected override bool ShouldDisposeDataOnDismissed() => true;
}

/// <summary>Tells that diamonds are missing, and leads to where there are some.</summary>
public sealed class NotEnoughDiamondPopup : Popup
{
    public static void OpenPopup() => PopupController.Open<NotEnoughDiamondPopup>();

    public void OpenShopAndScrollToDiamondPurchaseSection()
    {
        PopupController.CloseAll();
        RedirectRegistry.Lead(
            new RedirectTarget_ToShopSection(ShopManagerType.MainShop, ShopPageType.NormalShop, ShopSectionType.Diamonds));
    }
}
