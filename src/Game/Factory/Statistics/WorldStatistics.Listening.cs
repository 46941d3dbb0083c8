using Brackwen.OrderFeature;
using Brackwen.PackageFeature;
using Brackwen.TransportFeature;
using static Brackwen.StatisticsFeature.WorldStatistic;

namespace Brackwen.StatisticsFeature;

// What nobody tells the statistics: they listen for it themselves.
public sealed partial class WorldStatistics
{
    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(UniversalActionManager.News<ChopTreeAction>(), chopped => CountHere(chopped, TreesChopped));
        Listen(UniversalActionManager.News<PlantTreeAction>(), planted => CountHere(planted, TreesPlanted));
        Listen(GameServices.BroadcastService.News<Transporter2VMBroadcastData_PushPackageComplete>(), OnUnloaded);
        Listen(World.OrderManager.CallbackModule.OnOrderAccepted, OnOrderAccepted);
        Listen(World.OrderManager.CallbackModule.OnOrderClaimed, OnOrderClaimed);
    }

    private void CountHere(WorldAction action, WorldStatistic statistic)
    {
        if (action.World == World) Count(statistic);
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
        WorldContentReferencing references = World.ContentReferencing;
        ITransporter2 transporter = data.TransporterVM.Transporter;
        if (IsIn(references.GetForestTransportGroups())
            && World.PackageMappingResources.FindMapping(data.Package)?.PackageType == PackageType.RawLog)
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
