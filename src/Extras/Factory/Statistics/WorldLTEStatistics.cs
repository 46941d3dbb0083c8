/*
 * Keeps a saved running total of the amounts produced in its own world. From waking up on,
 * OnProduced hears each ProducePackageAction and adds its amount. The first phase before joining
 * an event sets the total back to 0, so that earlier production does not count.
 */
using GameFrameworkV1;
using Varrow.Idle;

namespace Brackwen.StatisticsFeature;

/// <summary>Counts what the factory of a live event has made since the player joined.</summary>
public sealed class WorldLTEStatistics : AssetContent, IEventWorldElement
{
    [Saved("totalProducedCount")] private readonly BasicNumber _totalProducedCount = new();

    public INumber TotalProducedCount => _totalProducedCount;

    double IEventWorldElement.ExecutionOrder => 0;

    void IEventWorldElement.OnBeforeJoinEvent_Phase1() => _totalProducedCount.SetValue(0);

    void IEventWorldElement.OnBeforeJoinEvent_Phase2() { }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Listen(UniversalActionManager.News<ProducePackageAction>(), OnProduced);
    }

    private void OnProduced(ProducePackageAction produced)
    {
        // Actions carry their own world, and those of another one must not count here. A total of
        // 10 and an Amount of 5 from this world give 15.
        if (produced.World == World) _totalProducedCount.SetValue(_totalProducedCount.Value + produced.Amount);
    }
}
