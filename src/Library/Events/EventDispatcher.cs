using Engine;
using Varrow;

/// <summary>The game's news: who raises an event and who listens need not know each other.</summary>
public sealed class EventDispatcher : PriorityEventDispatcher<EventType, object?, EventTypeComparer>
{
    private static readonly EventDispatcher instance = new();

    static EventDispatcher() => RunReset.Register(() =>
    {
        instance.RemoveAllListeners();
        instance.Paused = false;
    });

    public static EventDispatcher Instance => instance;
}
