using Brackwen.OrderFeature;
using Brackwen.TransportFeature;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;

namespace Brackwen.SellingFeature;

/// <summary>Turns goods that leave the factory into progress of orders and into coins, and tells the forklifts what to fetch.</summary>
public interface ISellingOrderHandler
{
    /// <summary>A truck has sold its load.</summary>
    CallbackList<ISellingOrderHandler, ITransporter2, IReceivable> OnOrderCashReceived { get; set; }

    /// <summary>How much is on its way to the order already.</summary>
    int GetPendingFulfillAmount(Order order);

    /// <summary>The order that the forklift fetches goods for, or null.</summary>
    Order? GetValidOrderForTransporter(ITransporter2 transporter);

    bool GetValidTransporterForOrder(Order order, out ITransporter2? transporter, out ITransport2Group? transportGroup);
}
