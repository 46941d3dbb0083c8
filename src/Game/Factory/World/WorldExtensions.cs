using Brackwen.MachineFeatureV2;
using Brackwen.StorageFeature;

namespace Varrow.Idle;

/// <summary>What many features ask of a world.</summary>
public static class WorldExtensions
{
    [Flags]
    public enum StorageCategory
    {
        Outdoor = 2,
        Indoor = 4,
        OutdoorTransports = 8,
        IndoorTransports = 16,
        Machines = 32,
    }

    /// <summary>What one log is worth.</summary>
    public static double GetBaseLogValue(this World world) => world.Compositions.TreeSystem.DefaultTree?.Props.LogValueProp.Value ?? 1;

    public static Storage2Set? GetProcessedStorageSet(this World world) => world.ContentReferencing.ProcessedStorageSet;

    public static Storage2Set? GetSellingStorageSet(this World world) => world.ContentReferencing.SellingStorageSet;

    public static Storage2Set? GetRawLogSet(this World world) => world.ContentReferencing.RawLogStorageSet;

    public static IReadOnlyList<IStorage2> GetSellableStorages(this World world) => world.GetSellingStorageSet()?.Storages ?? [];

    /// <summary>Something waits for customers.</summary>
    public static bool HasSellable(this World world) => world.GetSellableStorages().Any(storage => storage.Packages.Count > 0);

    /// <summary>The storages from which orders are served: the first is emptied first.</summary>
    public static IEnumerable<IStorage2> GetStoragesInSellingSequence(this World world)
    {
        WorldContentReferencing contents = world.ContentReferencing;
        return contents.GetSellingSequenceTransportGroups()
            .SelectMany(group => group.Transporters).Select(transporter => transporter.Storage)
            .Concat(world.GetSellableStorages())
            .Concat(contents.BundlingMachineSlotLines.SelectMany(StoragesOf));
    }

    public static IReadOnlyList<Supervisor> GetAllSupervisors(this World world) => world.SupervisorManager.AllSupervisors;

    public static bool Contains(this StorageCategory category, StorageCategory other) => (category & other) == other;

    /// <summary>Null if there is none.</summary>
    public static World? GetWorldByCodeName(string name) =>
        Universe.Instance?.worlds.Find(world => world.CodeName == name);

    private static IEnumerable<IStorage2> StoragesOf(MachineSlotLine line) =>
        line.MachineSlots.Select(slot => slot.AssociationModule.Machine?.ProductionModule.MachineStorage)
            .Prepend(line.OutputStoragePointer?.Storage).Prepend(line.InputStoragePointer?.Storage).OfType<IStorage2>();
}
