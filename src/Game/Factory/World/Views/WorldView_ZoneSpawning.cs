using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace Varrow.Idle;

/// <summary>Names the grounds of a world, for whoever shows them: that of the factory on its level, and that of the village.</summary>
public sealed class WorldView_ZoneSpawning : View<World>
{
    /// <summary>Another list after every change.</summary>
    public IReadOnlyList<SuppliedViewData> SpawnDatas { get; private set; } = [];

    protected override void Follow(World data)
    {
        Listen(data.OnAfterPrestige, RefreshDatas);
        EndWith(() => SpawnDatas = []);
        RefreshDatas();
    }

    private void RefreshDatas()
    {
        List<SuppliedViewData> datas = [];
        if (Data is { VisualConfig: { } config } world)
        {
            if (config.GetFactoryZone(world, world.PrestigeIndex) is { } zone) datas.Add(new(zone, zone.ZonePrefabSupply));
            if (world.VillageManager is { } village && config.TryGetVillageVisualSupply(village, out ISupplySelector<View>? supply))
                datas.Add(new(village, supply!));
        }
        SpawnDatas = datas;
        TriggerChanged_List();
    }
}
