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

    /// <summary>A second of machine pay: what visitors leave is reckoned by it.</summary>
    public double GetVIPInvestorBaseIncome() => World.GetTimeTravelEarning();

    public void OnEarnCash(double d) => Count(CashEarned, d);

    public void OnEarnDiamond(double d) => Count(DiamondEarned, d);

    public void OnEarnBizPoint(double d) => Count(BizPointEarned, d);

    public void OnEarnReputation(double d) => Count(ReputationEarned, d);

    public void OnEarnVillageCoin(double d) => Count(VillageCoinEarned, d);

    public void OnEarnEasterEgg(double d) => Count(EasterEggEarned, d);

    public void OnSpendDiamond(double d) => Count(DiamondSpent, d);

    public void OnSpendBizPoint(double d) => Count(BizPointSpent, d);

    public void OnSpendReputation(double d) => Count(ReputationSpent, d);

    public void OnSpendVillageCoin(double d) => Count(VillageCoinSpent, d);

    public void OnSpendEasterEgg(double d) => Count(EasterEggSpent, d);

    /// <summary>The player got a reward for it, or spared it.</summary>
    public void OnVideoWatched() => Count(VideosWatched);

    public void OnInAppPurchase() => Count(InAppsPurchased);

    public void OnChestOpened(ChestType type)
    {
        if (Chests.TryGetValue(type, out WorldStatistic statistic)) Count(statistic);
    }
}
