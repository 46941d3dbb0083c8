using Brackwen.OrderFeature;
using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using Engine;
using GameFrameworkV1;

namespace Brackwen.TransportFeature;

/// <summary>How much a transporter may fetch or bring; null for as much as it can.</summary>
public interface ITransport2LimitCalculator
{
    void CalculateTransportLimit(ITransporter2 transporter, IStorage2 targetStorage, Transport2ActionType action,
        IPackage2Filter? packageFilter, out int? actionCountLimit, out double? actionVolumeLimit);
}

public abstract class AssetTransport2LimitCalculator : AssetContentSaveless, ITransport2LimitCalculator
{
    public void CalculateTransportLimit(ITransporter2 transporter, IStorage2 targetStorage, Transport2ActionType action,
        IPackage2Filter? packageFilter, out int? actionCountLimit, out double? actionVolumeLimit) =>
        (actionCountLimit, actionVolumeLimit) = DoCalculateLimit(transporter, targetStorage);

    protected abstract (int? Count, double? Volume) DoCalculateLimit(ITransporter2 transporter, IStorage2 targetStorage);
}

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

/// <summary>What is still missing for the first order that has been accepted, if it is one of the workshop; else there is no limit.</summary>
public sealed class AssetTransport2LimitCalculator_Construction : AssetTransport2LimitCalculator
{
    protected override (int? Count, double? Volume) DoCalculateLimit(ITransporter2 transporter, IStorage2 targetStorage)
    {
        foreach (Order order in World.OrderManager.ListModule.AllOrders)
        {
            if (Transport2OrderUtils.IsTargetableOrder(order, Transport2OrderUtils.TargetOrderTypes.ForConstruction, out bool shouldUse))
                return (shouldUse ? Math.Max(0, order.UnfulfilledAmount) : null, null);
        }
        return (null, null);
    }
}

/// <summary>What is still missing for the order that the forklift works for.</summary>
public sealed class AssetTransport2LimitCalculator_Order : AssetTransport2LimitCalculator
{
    /// <summary>Trucks take what they get.</summary>
    public bool forSellingTruck;

    protected override (int? Count, double? Volume) DoCalculateLimit(ITransporter2 transporter, IStorage2 targetStorage)
    {
        if (forSellingTruck) return (null, null);
        if (World.ContentReferencing.SellingOrderHandler is not { } handler) return (0, null);
        return (handler.GetValidOrderForTransporter(transporter) is { } order
            ? Math.Max(0, order.UnfulfilledAmount - handler.GetPendingFulfillAmount(order)) : 0, null);
    }
}
