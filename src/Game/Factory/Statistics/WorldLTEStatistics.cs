using GameFrameworkV1;
using Varrow;
using Varrow.Idle;

namespace Brackwen.StatisticsFeature;

/// <summary>Counts what the factory of a live event has made since the player joined.</summary>
public sealed class WorldLTEStatistics : AssetContent, IEventWorldElement, IActionReceiver
{
    private const string CountKey = "totalProducedCount";

    private readonly BasicNumber _totalProducedCount = new();

    public INumber TotalProducedCount => _totalProducedCount;

    double IEventWorldElement.ExecutionOrder => 0;

    void IEventWorldElement.OnBeforeJoinEvent_Phase1() => _totalProducedCount.SetValue(0);

    void IEventWorldElement.OnBeforeJoinEvent_Phase2() { }

    void IActionReceiver.ReceiveAction(IAction action)
    {
        if (action is ProducePackageAction produced && produced.World == World) _totalProducedCount.SetValue(_totalProducedCount.Value + produced.Amount);
    }

    protected override void DoReset()
    {
        base.DoReset();
        _totalProducedCount.SetValue(0);
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        UniversalActionManager.Instance?.RegisterReceiver<ProducePackageAction>(this);
    }

    protected override void DoShutdown()
    {
        base.DoShutdown();
        UniversalActionManager.Instance?.UnregisterReceiver<ProducePackageAction>(this);
    }

    protected override void DoSave(PersistentData data)
    {
        base.DoSave(data);
        data.SetOrOmit(CountKey, _totalProducedCount.Value, 0);
    }

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        _totalProducedCount.SetValue(data.Get<double>(CountKey));
    }
}
