/// <summary>Keeps events until someone handles them; after that it hands them over at once.</summary>
public sealed class EventQueue<T>
{
    private readonly Queue<T> _queue = [];
    private Action<T>? _handler;

    /// <summary>A new handler gets what has waited. An event at which it fails stays, with those behind it, for the next handler.</summary>
    public Action<T>? Handler
    {
        get => _handler;
        set
        {
            _handler = value;
            if (value == null || _queue.Count == 0) return;
            Logger.Log<EventQueue<T>>("Delivering queued events");
            while (_queue.TryPeek(out T? item))
            {
                value(item);
                _queue.Dequeue();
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
        _queue.Enqueue(item);
    }
}
