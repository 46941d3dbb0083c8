using Engine;
using KZRA.Core.CallbackLists;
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

    /// <summary>To be listened to, with what the event brings: <c>Listen(EventDispatcher.News(EventType.LanguageChanged), Refresh)</c>.</summary>
    /// <param name="priority">Lower ones are told first.</param>
    public static CallbackList<object?> News(EventType type, int priority = 0) => new EventNews(type, priority);

    private sealed class EventNews(EventType type, int priority) : CallbackList<object?>
    {
        protected override void OnFirstAdded() => Instance.AddListener(type, Tell, priority);

        protected override void OnLastRemoved() => Instance.RemoveListener(type, Tell);

        private void Tell(EventType told, object? data) => Invoke(data);
    }
}
