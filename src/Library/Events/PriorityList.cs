/*
 * Keeps comparable items sorted from least to greatest, which lets PriorityEventDispatcher call
 * the lowest priority first. Add decides the place: at the front, at the end, or by halving in
 * PlaceInside. Nothing sorts again, so an item's rank must not change while it is in the list.
 */
using System.Collections;

/// <summary>A list that keeps itself in ascending order.</summary>
public class PriorityList<T> : IEnumerable<T> where T : IComparable<T>
{
    private readonly List<T> _data;

    public PriorityList() => _data = [];

    public PriorityList(PriorityList<T> other) => _data = [.. other._data];

    public int Count => _data.Count;

    public T this[int index] => _data[index];

    /// <summary>Before its equals; but after them if they are the last of different ones.</summary>
    public void Add(T item)
    {
        // The front is tried first, so among nothing but equals a new one leads: 3 goes before 3,
        // 3, but after 1, 3.
        if (_data.Count == 0 || item.CompareTo(_data[0]) <= 0) _data.Insert(0, item);
        else if (item.CompareTo(_data[^1]) >= 0) _data.Add(item);
        else _data.Insert(PlaceInside(item), item);
    }

    public void RemoveAt(int index) => _data.RemoveAt(index);

    /// <summary>
    /// Finds by equality, not rank: the dispatcher removes a handler with priority 0, whatever it
    /// was added with.
    /// </summary>
    public bool Remove(T item) => _data.Remove(item);

    public int RemoveAll(Predicate<T> match) => _data.RemoveAll(match);

    public bool Exists(Predicate<T> match) => _data.Exists(match);

    public bool Contains(T item) => _data.Contains(item);

    public T? Find(Predicate<T> match) => _data.Find(match);

    public T? FindLast(Predicate<T> match) => _data.FindLast(match);

    public PriorityList<T> Copy() => new(this);

    public void Clear() => _data.Clear();

    public bool CheckConsistent()
    {
        for (int i = 1; i < _data.Count; i++)
            if (_data[i - 1].CompareTo(_data[i]) > 0) return false;
        return true;
    }

    public override string ToString() => string.Concat(_data.Select(static item => item + " "));

    public virtual IEnumerator<T> GetEnumerator() => _data.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Behind all that are smaller, where the first is smaller and the last greater.</summary>
    private int PlaceInside(T item)
    {
        int below = 0, above = _data.Count - 1;
        // The item at below stays smaller than the new one, the item at above does not, until they
        // are neighbours. For a 3 into 1, 3, 3, 5, above moves from 3 to 1, and the result is 1.
        while (below < above - 1)
        {
            int middle = (below + above) / 2;
            if (item.CompareTo(_data[middle]) <= 0) above = middle;
            else below = middle;
        }
        return below + 1;
    }
}
