using Engine;
using GameFrameworkV1;
using Varrow;

namespace Brackwen.StatisticsFeature;

/// <summary>Counts what happens in a world, for missions and conditions.</summary>
[DeclaredOnly]
public sealed class WorldStatistics : AssetContent
{
    public enum AnalyticsValueType
    {
        None = 0,
        GearEarned = 1,
        GearSpent = 2,
    }

    public long TotalOrderProcessed => 0;

    public long TotalChestOpened => 0;

    public long TotalPremiumChestOpened => 0;

    public long TotalBizChestOpened => 0;

    public long TotalFreeChestOpened => 0;

    public long TotalTreeChopped => 0;

    public long TotalTreePlanted => 0;

    public double TotalDiamondSpent => 0;

    public double TotalBizPointSpent => 0;

    /// <summary>Older versions counted in the world's own record.</summary>
    public void MigrateStatsFromWorld(PersistentData data) { }

    public void OnInAppPurchase() { }

    public void OnEarnCash(double d) { }

    public void OnEarnDiamond(double d) { }

    public void OnEarnBizPoint(double d) { }

    public void OnEarnReputation(double d) { }

    public void OnEarnVillageCoin(double d) { }

    public void OnSpendDiamond(double d) { }

    public void OnSpendBizPoint(double d) { }

    public void OnSpendReputation(double d) { }

    public void OnSpendVillageCoin(double d) { }

    public void AddAnalyticsValue(AnalyticsValueType type, double delta) { }

    /// <summary>The player got a reward for it, or spared it.</summary>
    public void OnVideoWatched() { }
}
