using Engine;
using Varrow;

/// <summary>The game's news: who raises an event and who listens need not know each other.</summary>
public sealed class EventDispatcher : PriorityEventDispatcher<EventType, object?, EventTypeComparer>
{
    static EventDispatcher() => RunReset.Register(() =>
    {
        Instance.RemoveAllListeners();
        Instance.Paused = false;
    });

    public static EventDispatcher Instance { get; } = new();
}
