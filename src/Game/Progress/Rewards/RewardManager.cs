using Engine;
using GameFrameworkV1;

/// <summary>The chests and offers of a world.</summary>
[DeclaredOnly]
public sealed class RewardManager : AssetContent
{
    public IntervalReward? VIPInvestor => null;

    public void AddChests(ChestType chestType, int amount) { }
}
