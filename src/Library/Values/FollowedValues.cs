using System.Collections;

/// <summary>Values that come and go. A listener hears of their changes while they are here; none is here twice.</summary>
public sealed class FollowedValues<T>(Action listener) : IReadOnlyList<T> where T : class, IReactive
{
    private readonly List<T> _values = [];

    public int Count => _values.Count;

    public T this[int index] => _values[index];

    public bool Contains(T value) => _values.Contains(value);

    /// <returns>Whether any was not here yet.</returns>
    public bool Add(params IEnumerable<T> values)
    {
        int before = _values.Count;
        foreach (T value in values)
        {
            if (_values.Contains(value)) continue;
            _values.Add(value);
            value.OnValueChanged += listener;
        }
        return _values.Count != before;
    }

    /// <returns>Whether any was here.</returns>
    public bool Remove(params IEnumerable<T> values)
    {
        int before = _values.Count;
        foreach (T value in values)
            if (_values.Remove(value)) value.OnValueChanged -= listener;
        return _values.Count != before;
    }

    public void Clear()
    {
        foreach (T value in _values) value.OnValueChanged -= listener;
        _values.Clear();
    }

    public List<T>.Enumerator GetEnumerator() => _values.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
