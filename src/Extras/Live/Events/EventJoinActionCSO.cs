using OstrelExtra.Composition;

namespace Varrow.Idle;

/// <summary>Happens when a world is made ready for a live event.</summary>
public sealed class EventJoinActionCSO : ActionCSO, IEventWorldElement
{
    /// <summary>Lower ones come first.</summary>
    public double executionOrder;

    public double ExecutionOrder => executionOrder;

    public void OnBeforeJoinEvent_Phase1() { }

    public void OnBeforeJoinEvent_Phase2() => TriggerAction();
}
