using Brackwen.OrderFeature;
using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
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
