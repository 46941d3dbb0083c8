using static Brackwen.StatisticsFeature.WorldStatistic;

namespace Brackwen.StatisticsFeature;

// What features tell and ask most.
public sealed partial class WorldStatistics
{
    public long TotalOrderProcessed => (long)this[OrdersProcessed];

    public long TotalOrderAccepted => (long)this[OrdersAccepted];

    public long TotalChestOpened => (long)this[TotalChestsOpened];

    public long TotalPremiumChestOpened => (long)this[PremiumChestsOpened];

    public long TotalBizChestOpened => (long)this[BizChestOpened];

    public long TotalFreeChestOpened => (long)this[FreeChestsOpened];

    public long TotalTreeChopped => (long)this[TreesChopped];

    public long TotalTreePlanted => (long)this[TreesPlanted];

    public double TotalDiamondSpent => this[DiamondSpent];

    public double TotalBizPointSpent => this[BizPointSpent];

    /// <summary>The player got a reward for it, or spared it.</summary>
    public void OnVideoWatched() => Count(VideosWatched);

    public void OnInAppPurchase() => Count(InAppsPurchased);

    public void OnChestOpened(ChestType type)
    {
        if (Chests.TryGetValue(type, out WorldStatistic statistic)) Count(statistic);
    }
}
