namespace KZRA.Core;

/// <summary>Reads, picks, orders and reshapes collections of any kind.</summary>
public static partial class ArrayExtensions
{
    /// <summary>The element at an index, or the default for an index outside the list.</summary>
    public static T? TryGet<T>(this IReadOnlyList<T> l, int i, T? defaultVal = default) => i < 0 || i >= l.Count ? defaultVal : l[i];

    /// <summary>Goes on from the start after the end, and from the end before the start.</summary>
    public static T GetRepeat<T>(this IReadOnlyList<T> l, int i) => l[MathUtils.Repeat(i, l.Count)];

    /// <inheritdoc cref="GetRepeat{T}(IReadOnlyList{T}, int)"/>
    public static T? GetRepeat<T>(this IEnumerable<T> l, int i) => l.ElementAtOrDefault(MathUtils.Repeat(i, l.Count()));

    /// <summary>Turns round at both ends.</summary>
    public static T GetPingPong<T>(this IReadOnlyList<T> l, int i) => l[(int)MathUtils.PingPong(i, l.Count - 1)];

    /// <inheritdoc cref="GetPingPong{T}(IReadOnlyList{T}, int)"/>
    public static T? GetPingPong<T>(this IEnumerable<T> l, int i) => l.ElementAtOrDefault((int)MathUtils.PingPong(i, l.Count() - 1));

    /// <summary>Stays at the first or last element.</summary>
    public static T GetClamped<T>(this IReadOnlyList<T> l, int i) => l[ClampedIndex(i, l.Count)];

    /// <inheritdoc cref="GetClamped{T}(IReadOnlyList{T}, int)"/>
    public static T? GetClamped<T>(this IEnumerable<T> l, int i) => l.ElementAtOrDefault(ClampedIndex(i, l.Count()));

    private static int ClampedIndex(int i, int count) => i < 0 ? 0 : Math.Min(i, count - 1);

    public static V? GetOrDefault<K, V>(this IReadOnlyDictionary<K, V> dict, K key, V? defaultOverride = default) =>
        dict.TryGetValue(key, out V? value) ? value : defaultOverride;

    /// <summary>Makes the default only when it is needed; it is not stored.</summary>
    public static V? GetOrDefaultFunc<K, V>(this IReadOnlyDictionary<K, V> dict, K key, Func<V>? defaultFunc = null)
    {
        if (dict.TryGetValue(key, out V? value)) return value;
        return defaultFunc == null ? default : defaultFunc();
    }

    /// <summary>Values become keys; two keys with the same value are an error.</summary>
    public static Dictionary<V, K> Flip<K, V>(this IReadOnlyDictionary<K, V> dict) where V : notnull =>
        dict.ToDictionary(pair => pair.Value, pair => pair.Key);

    /// <summary>Values become keys. Of the keys with the same value, the picker chooses one; without a picker, the first stays.</summary>
    public static Dictionary<V, K> FlipSafe<K, V>(this IReadOnlyDictionary<K, V> dict, Func<V, IEnumerable<K>, K>? picker = null)
        where V : notnull =>
        dict.GroupBy(pair => pair.Value, pair => pair.Key)
            .ToDictionary(group => group.Key, group => picker == null ? group.First() : picker(group.Key, group));

    /// <summary>Gives each item of the first sequence the first item of the second one that has the same key, or the default.</summary>
    public static Dictionary<T, T?> Match<T, K>(this IEnumerable<T> ie1, IEnumerable<T> ie2, Func<T, K> key1Func, Func<T, K> key2Func)
        where T : notnull
    {
        ILookup<K, T> partners = ie2.ToLookup(key2Func);
        Dictionary<T, T?> matches = [];
        foreach (T item in ie1) matches.TryAdd(item, partners[key1Func(item)].FirstOrDefault());
        return matches;
    }

    /// <inheritdoc cref="Match{T, K}(IEnumerable{T}, IEnumerable{T}, Func{T, K}, Func{T, K})"/>
    public static Dictionary<T, T?> Match<T, K>(this IEnumerable<T> ie1, IEnumerable<T> ie2, Func<T, K> keyFunc) where T : notnull =>
        ie1.Match(ie2, keyFunc, keyFunc);

    public static bool HasDuplicate<T>(this IEnumerable<T> ie)
    {
        HashSet<T> seen = [];
        foreach (T item in ie)
            if (!seen.Add(item)) return true;
        return false;
    }

    /// <summary>The share of the items that pass, rounded unless the decimals are negative; not a number without items.</summary>
    public static float RatioOf<T>(this IEnumerable<T> arr, Func<T, bool>? pred, int rounds = -1)
    {
        int passed = 0, all = 0;
        foreach (T item in arr)
        {
            all++;
            if (pred != null && pred(item)) passed++;
        }
        float ratio = (float)passed / all;
        return rounds < 0 ? ratio : (float)Math.Round((double)ratio, rounds);
    }
}
