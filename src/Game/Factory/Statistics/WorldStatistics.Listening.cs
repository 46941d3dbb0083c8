using Brackwen.OrderFeature;
using Brackwen.PackageFeature;
using Brackwen.TransportFeature;
using static Brackwen.StatisticsFeature.WorldStatistic;

namespace Brackwen.StatisticsFeature;

// What nobody tells the statistics: they listen for it themselves.
public sealed partial class WorldStatistics : IActionReceiver
{
    void IActionReceiver.ReceiveAction(IAction action)
    {
        if (action is WorldAction { World: { } world } && world == World) Count(action is ChopTreeAction ? TreesChopped : TreesPlanted);
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        UniversalActionManager.Instance?.RegisterReceiver<ChopTreeAction>(this);
        UniversalActionManager.Instance?.RegisterReceiver<PlantTreeAction>(this);
        GameServices.BroadcastService.Register<Transporter2VMBroadcastData_PushPackageComplete>(OnUnloaded);
        EndWith(() =>
        {
            UniversalActionManager.Instance?.UnregisterReceiver<ChopTreeAction>(this);
            UniversalActionManager.Instance?.UnregisterReceiver<PlantTreeAction>(this);
            GameServices.BroadcastService.Unregister<Transporter2VMBroadcastData_PushPackageComplete>(OnUnloaded);
        });
        Listen(World?.OrderManager?.CallbackModule.OnOrderAccepted, OnOrderAccepted);
        Listen(World?.OrderManager?.CallbackModule.OnOrderClaimed, OnOrderClaimed);
    }

    private void OnOrderAccepted(IOrderManager manager, Order order)
    {
        if (order.IsForPlayer) Count(OrdersAccepted);
    }

    private void OnOrderClaimed(IOrderManager manager, Order order)
    {
        if (order.IsForPlayer) Count(OrdersProcessed);
    }

    private void OnUnloaded(Transporter2VMBroadcastData_PushPackageComplete data)
    {
        if (World?.ContentReferencing is not { } references) return;
        ITransporter2 transporter = data.TransporterVM.Transporter;
        if (IsIn(references.GetForestTransportGroups())
            && World.PackageMappingResources?.FindMapping(data.Package)?.PackageType == PackageType.RawLog)
        {
            Count(ForestLogTransported);
            UniversalActionManager.BroadcastUniversal(TransportLogAction.GetReusable(World, 1));
        }
        if (IsIn(references.GetPreSellingTransportGroups())) Count(SellPackageTransported);

        bool IsIn(IReadOnlyList<Transport2Group> groups)
        {
            for (int i = 0; i < groups.Count; i++)
                if (groups[i].Transporters.Contains(transporter)) return true;
            return false;
        }
    }
}
