using Brackwen.TransportFeature;

namespace Brackwen.OrderFeature;

/// <summary>Leads from orders to the vehicles that serve them.</summary>
public static class OrderSystemUtils
{
    /// <summary>The fleet that brings the order its goods; null while none does.</summary>
    public static Transport2GroupManagementModule? GetTransportManagementModule(Order? order)
    {
        if (order == null) return null;
        WorldContentReferencing contents = order.Manager.World.ContentReferencing;
        if (order.IsForConstruction) return contents.GetWorkshopTransportGroups().FirstOrDefault()?.ManagementModule;
        ITransport2Group? group = null;
        contents.SellingOrderHandler?.GetValidTransporterForOrder(order, out _, out group);
        return group?.ManagementModule;
    }

    /// <summary>The forklifts are all busy with other orders.</summary>
    public static bool IsNeedingMoreForklift(Order? order)
    {
        if (order is not { IsForSelling: true, Manager: var manager }) return false;
        int busy = manager.ListModule.AcceptedOrders.Count(static accepted => accepted.IsForSelling && !accepted.IsFulfilled);
        if (busy == 0) return false;
        int all = manager.World.ContentReferencing.GetPreSellingTransportGroups()
            .Sum(static group => group.Transporters.Count(static transporter => transporter.IsUnlocked.Value));
        return all - busy < 1;
    }

    /// <summary>Whether there is a vehicle that can bring the order its goods.</summary>
    public static bool ValidateOrderAcceptance_V2_ByTransportAvailable(Order? order) => order != null && !IsNeedingMoreForklift(order);
}
