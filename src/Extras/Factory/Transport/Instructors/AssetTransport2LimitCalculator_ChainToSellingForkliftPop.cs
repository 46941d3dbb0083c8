using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using Engine;

namespace Brackwen.TransportFeature;

/// <summary>Takes as much as there is room for where the selling forklifts fetch it.</summary>
public sealed class AssetTransport2LimitCalculator_ChainToSellingForkliftPop : AssetTransport2LimitCalculator
{
    [Needed] public Storage2PropertySet storagePropertySet = null!;

    /// <summary>What they carry will need room, too.</summary>
    public List<Transporter2> transporters = [];

    protected override (int? Count, double? Volume) DoCalculateLimit(ITransporter2 transporter, IStorage2 targetStorage)
    {
        if (!targetStorage.HasAnyPackage()) return (0, 0);
        IPackage2 product = targetStorage.Packages[0];
        (double count, double volume) = (0, 0);
        foreach (Storage2PropertySet.StoragePropertyEntry entry in storagePropertySet.storagePropertyEntries)
        {
            if (entry.packageFilter != null && !entry.packageFilter.IsValid(product)) continue;
            double freeCount = (double)entry.storage.MaxCount - entry.storage.FilledCount;
            double freeVolume = entry.storage.MaxVolume - entry.storage.FilledVolume;
            if (freeCount < 1) continue;
            count += product.VolumeCost > 0 ? Math.Min(freeCount, Math.Floor(freeVolume / product.VolumeCost)) : freeCount;
            volume += freeVolume;
        }
        foreach (Transporter2 other in transporters)
        {
            if (ReferenceEquals(other, transporter)) continue;
            foreach (IPackage2 package in other.Storage.Packages)
            {
                if (package.PackageMappingAccessKey != product.PackageMappingAccessKey) continue;
                count--;
                volume -= package.VolumeCost;
            }
        }
        return ((int)Math.Clamp(count, int.MinValue, int.MaxValue), volume);
    }
}
