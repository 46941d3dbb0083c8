using Engine;
using GameFrameworkV1;

namespace Brackwen.StatisticsFeature;

/// <summary>Counts what happens in all worlds together.</summary>
[DeclaredOnly]
public sealed class UniversalStatistics : AssetContent
{
    public void OnInAppPurchase() { }

    public void OnChestOpened(ChestType type) { }

    public void OnSpendDiamond(double amount) { }

    public void OnSupervisorUpgraded(Supervisor sup, int count) { }
}
