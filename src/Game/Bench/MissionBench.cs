using Brackwen.StatisticsFeature;
using Engine;
using Varrow;
using Varrow.Idle;

/// <summary>Brings missions on without the work.</summary>
public sealed class MissionBench : SceneComponent
{
    [Needed] public World? world;

    public void Open() => PopupController.Instance?.Show<MissionsPopup>();

    /// <summary>Without a customer.</summary>
    public void DeliverOrder() => world?.Statistics?.Count(WorldStatistic.OrdersProcessed);

    /// <summary>Enough for the daily missions.</summary>
    public void OpenBoxes() => world?.Statistics?.Count(WorldStatistic.FreeChestsOpened, 5);

    /// <summary>The first that is not done yet.</summary>
    public void Complete() => world?.Mission2Manager?.MissionSets.SelectMany(static set => set.MissionDatas).FirstOrDefault(static data => !data.IsCompleted)?.Complete();
}
