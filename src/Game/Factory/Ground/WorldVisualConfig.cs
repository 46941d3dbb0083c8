using Brackwen.FactoryZoneFeature;
using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace Varrow.Idle;

/// <summary>What is seen of a world.</summary>
public sealed class WorldVisualConfig : AssetContentSaveless
{
    /// <summary>The last one that the factory level has reached counts.</summary>
    public List<PrestigeEntryConfig> prestigeEntries = [];

    /// <summary>Stands around it in place of what the game shows around others.</summary>
    public SceneObject? mainScreen;

    public VillageConfig villageConfig = new();

    public FactoryZone? GetFactoryZone(World world, int prestigeIndex) =>
        prestigeEntries.FindLast(entry => entry.fromPrestigeIndex <= prestigeIndex)?.factoryZone;

    public bool TryGetVillageVisualSupply(VillageManager village, out ISupplySelector<View>? supply)
    {
        supply = villageConfig.hasVillage ? villageConfig.villageVisualSupply : null;
        return villageConfig.hasVillage;
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        if (prestigeEntries.Count == 0) throw new InvalidOperationException("WorldVisualConfig: prestigeEntries is null or empty");
        if (!prestigeEntries.Exists(static entry => entry.fromPrestigeIndex < 1))
            throw new InvalidOperationException("WorldVisualConfig: missing prestigeEntries for prestigeIndex=0");
    }

    public sealed class PrestigeEntryConfig
    {
        /// <summary>The entry holds from this factory level on.</summary>
        public int fromPrestigeIndex;

        [Needed] public FactoryZone factoryZone = null!;
    }

    public sealed class VillageConfig
    {
        public bool hasVillage;
        public SupplySelector<View> villageVisualSupply = new();
    }
}
