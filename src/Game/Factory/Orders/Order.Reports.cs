using Varrow;
using Varrow.Idle;

namespace Brackwen.OrderFeature;

// What the makers hear of an order.
public sealed partial class Order
{
    private string KindForReports => isSpecial ? "special" : "regular";

    private static string PlaceForReports => World.Shown?.IsMainWorld == true ? "main" : "lte";

    /// <param name="startType">How it was accepted.</param>
    public void SendStartOrderAnalyticsEvent(string startType)
    {
        if (IsForPlayer) Analytics.OnOrderStart(KindForReports, PlaceForReports, startType);
    }

    public void SendStartOrderAnalyticsEvent_Ad() => SendStartOrderAnalyticsEvent("ad");

    public void SendCanceledOrderAnalyticsEvent() =>
        Analytics.OnOrderCanceled(isAuto ? "auto" : IsForConstruction ? "workshop" : KindForReports, PlaceForReports);

    public void SendCompleteOrderAnalyticsEvent()
    {
        if (IsForPlayer) Analytics.OnOrderComplete(guid, KindForReports, PlaceForReports, "");
    }

    public void SendRewardAnalyticsEvent(string reward, double value)
    {
        if (IsForPlayer) Analytics.OnOrderReward(guid, reward, value);
    }

    public void SendAnalyticsEvent_ChestOpen(ChestOpenResult result) => RewardCommons.SendAnalyticsEvent_ChestOpen(result, "sawmill_order_reward");
}
