/// <summary>Keeps events until someone handles them; after that it hands them over at once.</summary>
public sealed class EventQueue<T>
{
    private readonly Queue<T> queue = [];
    private Action<T>? handler;

    /// <summary>A new handler gets what has waited. An event at which it fails stays, with those behind it, for the next handler.</summary>
    public Action<T>? Handler
    {
        get => handler;
        set
        {
            handler = value;
            if (value == null || queue.Count == 0) return;
            Logger.Log<EventQueue<T>>("Delivering queued events");
            while (queue.TryPeek(out T? item))
            {
                value(item);
                queue.Dequeue();
            }
        }
    }

    public void Queue(T item)
    {
        if (handler != null)
        {
            handler(item);
            return;
        }
        Logger.Log<EventQueue<T>>("No Handler. Queue event");
        queue.Enqueue(item);
    }
}
