using System.Collections;

/// <summary>A list that keeps itself in ascending order.</summary>
public class PriorityList<T> : IEnumerable<T> where T : IComparable<T>
{
    private readonly List<T> data;

    public PriorityList() => data = [];

    public PriorityList(PriorityList<T> other) => data = [.. other.data];

    public int Count => data.Count;

    public T this[int index] => data[index];

    /// <summary>Before its equals; but after them if they are the last of different ones.</summary>
    public void Add(T item)
    {
        if (data.Count == 0 || item.CompareTo(data[0]) <= 0) data.Insert(0, item);
        else if (item.CompareTo(data[^1]) >= 0) data.Add(item);
        else data.Insert(PlaceInside(item), item);
    }

    public void RemoveAt(int index) => data.RemoveAt(index);

    public bool Remove(T item) => data.Remove(item);

    public int RemoveAll(Predicate<T> match) => data.RemoveAll(match);

    public bool Exists(Predicate<T> match) => data.Exists(match);

    public bool Contains(T item) => data.Contains(item);

    public T? Find(Predicate<T> match) => data.Find(match);

    public T? FindLast(Predicate<T> match) => data.FindLast(match);

    public PriorityList<T> Copy() => new(this);

    public void Clear() => data.Clear();

    public bool CheckConsistent()
    {
        for (int i = 1; i < data.Count; i++)
            if (data[i - 1].CompareTo(data[i]) > 0) return false;
        return true;
    }

    public override string ToString() => string.Concat(data.Select(static item => item + " "));

    public virtual IEnumerator<T> GetEnumerator() => data.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Behind all that are smaller, where the first is smaller and the last greater.</summary>
    private int PlaceInside(T item)
    {
        int below = 0, above = data.Count - 1;
        while (below < above - 1)
        {
            int middle = (below + above) / 2;
            if (item.CompareTo(data[middle]) <= 0) above = middle;
            else below = middle;
        }
        return below + 1;
    }
}
