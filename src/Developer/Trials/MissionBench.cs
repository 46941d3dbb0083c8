/*
 * Opens the mission and parcel popups, and moves missions on by raising the world's statistics or
 * by completing one outright. The methods share no state and need no order; those that change
 * progress act on the given world at once.
 */
using Brackwen.StatisticsFeature;
using Engine;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

/// <summary>Brings missions on without the work.</summary>
public sealed class MissionBench : SceneComponent
{
    [Needed] public World world = null!;

    public void Open() => PopupController.Open<MissionsPopup>();

    public void OpenParcels() =>
        PopupController.Open<SpecialDelivery.SpecialDeliveryPopup>(world.Compositions.GetChild<SpecialDelivery.SpecialDeliveryManager>());

    /// <summary>Without customers.</summary>
    public void DeliverOrders(int count) => world.Statistics.Count(WorldStatistic.OrdersProcessed, count);

    /// <summary>
    /// Gives no amount, unlike the calls beside it, so the default of Count applies.
    /// </summary>
    public void DeliverHouse() => world.Statistics.Count(WorldStatistic.ConstructionOrderClaimed);

    /// <summary>Enough for the daily missions.</summary>
    public void OpenBoxes() => world.Statistics.Count(WorldStatistic.FreeChestsOpened, 5);

    /// <summary>The first that is not done yet.</summary>
    public void Complete() =>
        world.Mission2Manager.MissionSets.SelectMany(static set => set.MissionDatas).FirstOrDefault(static data => !data.IsCompleted)?.Complete();
}
