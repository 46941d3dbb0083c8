namespace KZRA.Core;

/// <summary>Holds a limited number of values; a new one drives out the one that was used longest ago.</summary>
public sealed class LruCache<TKey, TValue> where TKey : notnull
{
    private readonly int _capacity;
    private readonly Dictionary<TKey, LinkedListNode<KeyValuePair<TKey, TValue>>> _dictionary;

    /// <summary>The latest used first.</summary>
    private readonly LinkedList<KeyValuePair<TKey, TValue>> _list = [];

    public LruCache(int capacity)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(capacity, 1);
        _capacity = capacity;
        _dictionary = new(capacity);
    }

    /// <summary>Tells which entry was driven out; the new one is not in yet.</summary>
    public event Action<LruCache<TKey, TValue>, TKey, TValue>? OnLeastUseRemoved;

    /// <summary>Does not count as a use.</summary>
    public bool PeekContains(TKey key) => _dictionary.ContainsKey(key);

    public bool TryGetValue(TKey key, out TValue? value)
    {
        value = default;
        if (!_dictionary.TryGetValue(key, out LinkedListNode<KeyValuePair<TKey, TValue>>? entry)) return false;
        value = entry.Value.Value;
        _list.Remove(entry);
        _list.AddFirst(entry);
        return true;
    }

    public void Add(TKey key, TValue value)
    {
        if (_dictionary.TryGetValue(key, out LinkedListNode<KeyValuePair<TKey, TValue>>? former)) _list.Remove(former);
        else if (_dictionary.Count >= _capacity) RemoveLeastUsed();
        _dictionary[key] = _list.AddFirst(new KeyValuePair<TKey, TValue>(key, value));
    }

    public void Remove(TKey key)
    {
        if (_dictionary.Remove(key, out LinkedListNode<KeyValuePair<TKey, TValue>>? entry)) _list.Remove(entry);
    }

    private void RemoveLeastUsed()
    {
        (TKey key, TValue value) = _list.Last!.Value;
        _dictionary.Remove(key);
        _list.RemoveLast();
        OnLeastUseRemoved?.Invoke(this, key, value);
    }
}
