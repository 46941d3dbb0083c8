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

    /// <summary>To be listened to, with what the event brings: <c>Listen(EventDispatcher.News(EventType.LanguageChanged), Refresh)</c>.</summary>
    /// <param name="priority">Lower ones are told first.</param>
    public static CallbackList<object?> News(EventType type, int priority = 0) => new EventNews(type, priority);

    private sealed class EventNews(EventType type, int priority) : CallbackList<object?>
    {
        protected override void OnFirstAdded() => instance.AddListener(type, Tell, priority);

        protected override void OnLastRemoved() => instance.RemoveListener(type, Tell);

        private void Tell(EventType told, object? data) => Invoke(data);
    }
}
