/*
 * Wraps a queue and calls OnCountChanged after each change, when Count is already the new one.
 */
using KZRA.Core.CallbackLists;

namespace OstrelExtra;

/// <summary>A queue that tells when something comes or goes.</summary>
public sealed class EventedQueue<T>
{
    private readonly Queue<T> _items = [];

    public CallbackList OnCountChanged { get; set; } = new();

    public int Count => _items.Count;

    public void Enqueue(T item)
    {
        _items.Enqueue(item);
        OnCountChanged.Invoke();
    }

    public T Dequeue()
    {
        // Throws on an empty queue, before anybody is told.
        T item = _items.Dequeue();
        OnCountChanged.Invoke();
        return item;
    }
}
