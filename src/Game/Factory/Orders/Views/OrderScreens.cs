using KZRA.Supports.Redirecting;
using Varrow;
using Varrow.Idle;

namespace Brackwen.OrderFeature;

/// <summary>Leads to the screen of the orders, of which there is one for each way in which the player orders.</summary>
public static class OrderScreens
{
    /// <summary>Opens the screen of the orders that suits the way in which the player orders.</summary>
    public static void OpenOrdersPopup(World world)
    {
        if (world.OrderManager is Order2Manager manager) PopupController.Open<Orders2Popup>(manager);
        else PopupController.Open<OrdersPopup_New>();
    }

    /// <summary>The screen of the orders, as a place to lead the player to.</summary>
    public static IRedirectTarget CreateOrderPopupRedirectTarget(World world, bool dismissCurrent) => world.OrderManager is Order2Manager manager
        ? new RedirectTarget_OpenPopupOnly(typeof(Orders2Popup), manager, dismissCurrent)
        : new RedirectTarget_OpenPopupOnly(typeof(OrdersPopup_New), DismissCurrent: dismissCurrent);
}
