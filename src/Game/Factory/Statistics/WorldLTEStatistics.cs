using GameFrameworkV1;
using Varrow.Idle;

namespace Brackwen.StatisticsFeature;

/// <summary>Counts what the factory of a live event has made since the player joined.</summary>
public sealed class WorldLTEStatistics : AssetContent, IEventWorldElement, IActionReceiver
{
    [Saved("totalProducedCount")] private readonly BasicNumber _totalProducedCount = new();

    public INumber TotalProducedCount => _totalProducedCount;

    double IEventWorldElement.ExecutionOrder => 0;

    void IEventWorldElement.OnBeforeJoinEvent_Phase1() => _totalProducedCount.SetValue(0);

    void IEventWorldElement.OnBeforeJoinEvent_Phase2() { }

    void IActionReceiver.ReceiveAction(IAction action)
    {
        if (action is ProducePackageAction produced && produced.World == World) _totalProducedCount.SetValue(_totalProducedCount.Value + produced.Amount);
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        UniversalActionManager.Instance?.RegisterReceiver<ProducePackageAction>(this);
        EndWith(() => UniversalActionManager.Instance?.UnregisterReceiver<ProducePackageAction>(this));
    }
}
