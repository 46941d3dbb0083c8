namespace OstrelExtra;

/// <summary>Hands out the item of the lowest priority first, and of equal ones the one that came first.</summary>
public sealed class PriorityQueue<T>
{
    private readonly PriorityQueue<T, (float Priority, int Order)> _items;
    private int _order;

    public PriorityQueue(int capacity = 0) => _items = new(capacity);

    public int Count => _items.Count;
    public bool IsEmpty => Count == 0;

    public void Enqueue(T t, float f) => _items.Enqueue(t, (f, _order++));

    /// <summary>The default if there is nothing left.</summary>
    public T? Dequeue() => _items.TryDequeue(out T? item, out _) ? item : default;

    public void Clear()
    {
        _items.Clear();
        _order = 0;
    }
}
