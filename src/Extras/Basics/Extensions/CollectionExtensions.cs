using System.Diagnostics.CodeAnalysis;

namespace Varrow;

public static class CollectionExtensions
{
    /// <summary>The default if there is no such place.</summary>
    public static T? TryGet<T>(this IReadOnlyList<T> values, int index) => index >= 0 && index < values.Count ? values[index] : default;

    /// <inheritdoc cref="TryGet{T}(IReadOnlyList{T}, int)"/>
    public static T? TryGetSafe<T>(this IReadOnlyList<T> values, int index) => values.TryGet(index);

    /// <summary>Finds the first value that fits.</summary>
    public static bool TryGet<T>(this IEnumerable<T> values, Func<T, bool> predicate, [MaybeNullWhen(false)] out T value)
    {
        foreach (T candidate in values)
        {
            if (!predicate(candidate)) continue;
            value = candidate;
            return true;
        }
        value = default;
        return false;
    }

    /// <summary>What the additions hold takes the place of what was there.</summary>
    public static Dictionary<K, V> Add<K, V>(this Dictionary<K, V> root, IReadOnlyDictionary<K, V> additions) where K : notnull
    {
        foreach ((K key, V value) in additions) root[key] = value;
        return root;
    }

    /// <summary>Sets an entry; for a chain of them.</summary>
    public static Dictionary<K, V> Append<K, V>(this Dictionary<K, V> root, K key, V value) where K : notnull
    {
        root[key] = value;
        return root;
    }

    public static void ForEach<T>(this IEnumerable<T> values, Action<T>? func) => values.ForEach((value, _) => func?.Invoke(value));

    /// <param name="func">Takes the index, too.</param>
    public static void ForEach<T>(this IEnumerable<T> values, Action<T, int>? func)
    {
        int index = 0;
        foreach (T value in values) func?.Invoke(value, index++);
    }

    /// <summary>Whether both hold the same in the same order. Two missing ones are equal.</summary>
    public static bool OrderEquals<T>(this IEnumerable<T>? values, IEnumerable<T>? other) =>
        values == null || other == null ? values == other : values.SequenceEqual(other);

    public static IEnumerable<T> AsEnumerable<T>(T item, params T[] others) => others.Prepend(item);

    public static string Join(this IEnumerable<string?> data, string separator) => string.Join(separator, data);

    public static string Join<T>(this IEnumerable<T> data, Func<T, string?> selector, string separator) =>
        data.Select(selector).Join(separator);
}
