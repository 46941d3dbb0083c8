using Engine;

namespace OstrelExtra;

public record struct Connection<T1, T2>(T1 t1, T2 t2)
{
    public T1 t1 = t1;
    public T2 t2 = t2;

    public readonly Connection<T2, T1> GetReverse() => new(t2, t1);
}

/// <summary>Pairs that are found by either of their two members. If one comes several times, the first pair counts.</summary>
public sealed class TwoWayConnection<T1, T2>
{
    [Authored, Body] private List<Connection<T1, T2>> _pairs = [];

    public IReadOnlyList<Connection<T1, T2>> Pairs => _pairs;

    /// <summary>The partner, or the default value given.</summary>
    public T2 Get(T1 t1, T2 defVal) => IndexOf(t1) is >= 0 and var at ? _pairs[at].t2 : defVal;

    /// <inheritdoc cref="Get(T1, T2)"/>
    public T1 Get(T2 t2, T1 defVal) => IndexOf(t2) is >= 0 and var at ? _pairs[at].t1 : defVal;

    /// <summary>Gives the first member another partner; one that is new comes as a pair of its own.</summary>
    public void Set(T1 t1, T2 t2) => Put(IndexOf(t1), t1, t2);

    /// <summary>Gives the second member another partner; one that is new comes as a pair of its own.</summary>
    public void Set(T2 t2, T1 t1) => Put(IndexOf(t2), t1, t2);

    public int IndexOf(T1 t1) => _pairs.FindIndex(pair => EqualityComparer<T1>.Default.Equals(pair.t1, t1));

    public int IndexOf(T2 t2) => _pairs.FindIndex(pair => EqualityComparer<T2>.Default.Equals(pair.t2, t2));

    public void AddConnection(T1 t1, T2 t2) => _pairs.Add(new(t1, t2));

    public void RemoveConnection(int index) => _pairs.RemoveAt(index);

    public void Clear() => _pairs.Clear();

    private void Put(int at, T1 t1, T2 t2)
    {
        if (at < 0) AddConnection(t1, t2);
        else _pairs[at] = new(t1, t2);
    }
}

/// <summary>Values by two keys.</summary>
public sealed class DoubleDictionary<TKey1, TKey2, TValue> : Dictionary<TKey1, Dictionary<TKey2, TValue>>
    where TKey1 : notnull where TKey2 : notnull
{
    public TValue this[TKey1 key1, TKey2 key2]
    {
        get => this[key1][key2];
        set
        {
            if (!TryGetValue(key1, out Dictionary<TKey2, TValue>? inner)) this[key1] = inner = [];
            inner[key2] = value;
        }
    }

    public bool ContainsKey(TKey1 key1, TKey2 key2) => TryGetValue(key1, key2, out _);

    public bool TryGetValue(TKey1 key1, TKey2 key2, out TValue? val)
    {
        val = default;
        return TryGetValue(key1, out Dictionary<TKey2, TValue>? inner) && inner.TryGetValue(key2, out val);
    }
}
