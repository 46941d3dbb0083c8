using Engine;
using GameFrameworkV1;
using OstrelExtra.DataArchitecture;

/// <summary>The chests and offers of a world.</summary>
[DeclaredOnly]
public sealed class RewardManager : AssetContent
{
    /// <summary>Logs that the player has still to get.</summary>
    public EventedInt RemainingRVLogs { get; } = new();

    public void AddChests(ChestType chestType, int amount) { }
}
