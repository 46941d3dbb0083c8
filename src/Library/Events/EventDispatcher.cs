using Engine;
using KZRA.Core.CallbackLists;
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

    /// <summary>All events of a type, to listen to.</summary>
    public static CallbackList<object?> News(EventType type) => new EventNews(type);

    /// <summary>Hears of events while somebody listens.</summary>
    private sealed class EventNews(EventType type) : CallbackList<object?>
    {
        protected override void OnFirstAdded() => instance.AddListener(type, Tell);

        protected override void OnLastRemoved() => instance.RemoveListener(type, Tell);

        private void Tell(EventType type, object? data) => Invoke(data);
    }
}
