using Brackwen.OrderFeature;
using Brackwen.PackageFeature;
using Brackwen.TransportFeature;
using Engine;
using GameFrameworkV1;

namespace Brackwen.StorageFeature;

public static class IPackage2FilterExtensions
{
    public static bool AnyValidPackage(this IPackage2Filter? filter, IReadOnlyList<IPackage2>? packages)
    {
        for (int i = 0; i < packages?.Count; i++)
            if (filter == null || filter.IsValid(packages[i])) return true;
        return false;
    }

    public static bool AnyValidPackage(this IPackage2Filter? filter, IStorage2? storage) => filter.AnyValidPackage(storage?.Packages);

    public static bool AnyValidPackage(this IPackage2Filter? filter, ITransporter2? transporter) =>
        filter.AnyValidPackage(transporter?.Storage);

    public static void CalculateValidPackages(
        this IPackage2Filter? filter, IReadOnlyList<IPackage2>? packages, out int totalCount, out double totalVolume)
    {
        (totalCount, totalVolume) = (0, 0);
        for (int i = 0; i < packages?.Count; i++)
        {
            if (filter?.IsValid(packages[i]) == false) continue;
            totalCount++;
            totalVolume += packages[i].VolumeCost;
        }
    }
}

public abstract class AssetPackage2Filter : AssetContentSaveless, IPackage2Filter
{
    public bool IsValid(IPackage2 package) => DoGetIsValid(package);

    protected abstract bool DoGetIsValid(IPackage2 package);
}

/// <summary>What the workshop has ordered and no forklift carries yet.</summary>
public sealed class AssetPackage2Filter_TransportForConstructionOrder : AssetPackage2Filter
{
    public List<Transporter2> constructionForklifts = [];

    private const Transport2OrderUtils.TargetOrderTypes targetOrderType = Transport2OrderUtils.TargetOrderTypes.ForConstruction;

    protected override bool DoGetIsValid(IPackage2 package)
    {
        int missing = 0;
        foreach (Order order in World.OrderManager.ListModule.ActiveOrders)
        {
            if (Transport2OrderUtils.IsTargetableOrder(order, targetOrderType, out bool shouldUse) && shouldUse && order.Match(package))
                missing += order.UnfulfilledAmount;
        }
        if (missing <= 0) return false;
        List<IPackage2> carried = Lend<List<IPackage2>>.Take();
        Transport2OrderUtils.FillWithUnpackingCompletely(carried, constructionForklifts, null);
        foreach (IPackage2 other in carried)
            if (other.PackageMappingAccessKey == package.PackageMappingAccessKey) missing--;
        Lend<List<IPackage2>>.Return(carried);
        return missing > 0;
    }
}

/// <summary>Storages, each with what belongs there.</summary>
public sealed class Storage2PropertySet : AssetContentSaveless
{
    public List<StoragePropertyEntry> storagePropertyEntries = [];

    public IReadOnlyList<IStorage2> Storages { get; private set; } = [];

    /// <summary>False if the storage is not in the set; all belongs into one without a filter.</summary>
    public bool GetPackageFilterForStorage(IStorage2 storage, out IPackage2Filter? packageFilter)
    {
        foreach (StoragePropertyEntry entry in storagePropertyEntries)
        {
            if (!ReferenceEquals(entry.storage, storage)) continue;
            packageFilter = entry.packageFilter;
            return true;
        }
        packageFilter = null;
        return false;
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Storages = [.. storagePropertyEntries.Select(static entry => entry.storage)];
    }

    public sealed class StoragePropertyEntry
    {
        [Needed] public Storage2 storage = null!;
        public AssetPackage2Filter? packageFilter;
    }
}
