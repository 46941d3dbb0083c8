using Engine;

namespace KZRA.Core;

public static partial class ArrayExtensions
{
    /// <summary>Removes what equals an earlier element.</summary>
    public static void Distinctize<T>(this List<T> list)
    {
        HashSet<T> seen = Lend<HashSet<T>>.Take();
        int kept = 0;
        for (int i = 0; i < list.Count; i++)
            if (seen.Add(list[i])) list[kept++] = list[i];
        list.RemoveRange(kept, list.Count - kept);
        Lend<HashSet<T>>.Return(seen);
    }

    /// <summary>Replaces each element by what the function makes of its index and itself.</summary>
    public static void Modify<T>(this IList<T> list, Func<int, T, T> mapFunc)
    {
        for (int i = 0; i < list.Count; i++) list[i] = mapFunc(i, list[i]);
    }

    /// <summary>Sorts by ascending keys; elements with equal keys keep their order.</summary>
    public static void SortBy<T, K>(this List<T> list, Func<T, K> getter)
    {
        List<T> sorted = Lend<List<T>>.Take();
        sorted.AddRange(list.OrderBy(getter));
        list.Clear();
        list.AddRange(sorted);
        Lend<List<T>>.Return(sorted);
    }

    /// <summary>What the function makes of each item and the one before it.</summary>
    public static IEnumerable<K> ChainPair<T, K>(this IEnumerable<T> points, Func<T, T, K> paring)
    {
        bool hasPrevious = false;
        T previous = default!;
        foreach (T point in points)
        {
            if (hasPrevious) yield return paring(point, previous);
            previous = point;
            hasPrevious = true;
        }
    }

    /// <summary>Moves the first items to the end.</summary>
    public static IEnumerable<T> SendToBack<T>(this IEnumerable<T> ie, int count)
    {
        List<T> firsts = [];
        foreach (T item in ie)
        {
            if (firsts.Count < count) firsts.Add(item);
            else yield return item;
        }
        foreach (T item in firsts) yield return item;
    }

    /// <summary>Chunks of a size. They read from one shared place: read each to its end before asking for the next.</summary>
    public static IEnumerable<IEnumerable<T>> SplitEvery<T>(this IEnumerable<T> l, int every)
    {
        SharedCursor<T> cursor = new(l);
        while (!cursor.Ended) yield return Chunk();

        IEnumerable<T> Chunk()
        {
            for (int given = 0; given < Math.Max(every, 1) && !cursor.Ended; given++)
            {
                yield return cursor.Current;
                cursor.Advance();
            }
        }
    }

    /// <summary>Chunks that begin at the items that pass. Read them like those of <see cref="SplitEvery"/>.</summary>
    public static IEnumerable<IEnumerable<T>> SplitWhere<T>(this IEnumerable<T> l, Func<T, bool> where)
    {
        SharedCursor<T> cursor = new(l);
        while (!cursor.Ended) yield return Chunk();

        IEnumerable<T> Chunk()
        {
            if (cursor.Ended) yield break;
            do
            {
                yield return cursor.Current;
                cursor.Advance();
            }
            while (!cursor.Ended && !where(cursor.Current));
        }
    }

    /// <summary>One item of each sequence in turn, until all have ended.</summary>
    public static IEnumerable<T> LoopAcross<T>(this IEnumerable<IEnumerable<T>> ieie)
    {
        List<IEnumerator<T>> cursors = [.. ieie.Select(ie => ie.GetEnumerator())];
        try
        {
            for (bool any = true; any;)
            {
                any = false;
                foreach (IEnumerator<T> cursor in cursors)
                {
                    if (!cursor.MoveNext()) continue;
                    any = true;
                    yield return cursor.Current;
                }
            }
        }
        finally
        {
            foreach (IEnumerator<T> cursor in cursors) cursor.Dispose();
        }
    }

    private sealed class SharedCursor<T>
    {
        private readonly IEnumerator<T> _items;

        public SharedCursor(IEnumerable<T> items)
        {
            _items = items.GetEnumerator();
            Advance();
        }

        public bool Ended { get; private set; }
        public T Current => _items.Current;

        public void Advance() => Ended = !_items.MoveNext();
    }
}
