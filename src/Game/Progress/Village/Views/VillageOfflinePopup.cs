using GameFrameworkV1;
using Varrow.Idle;

/// <summary>For the houses of the village.</summary>
public sealed class VillageOfflinePopup : AOfflinePopup
{
    protected override Mediation.RewardType Video => Mediation.RewardType.VillageOffline;

    protected override void Give(World world, double amount)
    {
        using (new ResourceContextual.AllScope("offline", "")) world.AddVillageCoin(amount);
        world.VillageManager?.UpdateLastActiveTime();
        CommonUI.Current?.SpawnFlyingVillageCoin(Coins, Transform.Position);
    }
}
