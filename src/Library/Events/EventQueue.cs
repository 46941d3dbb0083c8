/// <summary>Keeps events until someone handles them; after that it hands them over at once.</summary>
public sealed class EventQueue<T>
{
    private readonly Queue<T> _waiting = [];
    private Action<T>? _handler;

    /// <summary>A new handler gets what has waited. An event at which it fails stays, with those behind it, for the next handler.</summary>
    public Action<T>? Handler
    {
        get => _handler;
        set
        {
            _handler = value;
            if (value == null || _waiting.Count == 0) return;
            Logger.Log<EventQueue<T>>("Delivering queued events");
            while (_waiting.TryPeek(out T? item))
            {
                value(item);
                _waiting.Dequeue();
            }
        }
    }

    public void Queue(T item)
    {
        if (_handler != null)
        {
            _handler(item);
            return;
        }
        Logger.Log<EventQueue<T>>("No Handler. Queue event");
        _waiting.Enqueue(item);
    }
}
