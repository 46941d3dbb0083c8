using System.Diagnostics.CodeAnalysis;

namespace Varrow;

public static class CollectionExtensions
{
    /// <summary>The default outside the list.</summary>
    public static T? TryGet<T>(this IReadOnlyList<T> values, int index) => index >= 0 && index < values.Count ? values[index] : default;

    /// <inheritdoc cref="TryGet{T}(IReadOnlyList{T}, int)"/>
    public static T? TryGetSafe<T>(this IReadOnlyList<T> values, int index) => values.TryGet(index);

    /// <summary>The first that passes the test.</summary>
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

    /// <summary>Takes over all entries, also in place of its own.</summary>
    public static Dictionary<TKey, TValue> Add<TKey, TValue>(this Dictionary<TKey, TValue> root, IReadOnlyDictionary<TKey, TValue> additions)
        where TKey : notnull
    {
        foreach ((TKey key, TValue value) in additions) root[key] = value;
        return root;
    }

    /// <summary>Sets one entry, for chains of them.</summary>
    public static Dictionary<TKey, TValue> Append<TKey, TValue>(this Dictionary<TKey, TValue> root, TKey key, TValue value) where TKey : notnull
    {
        root[key] = value;
        return root;
    }

    /// <summary>Runs through the sequence even without an action.</summary>
    public static void ForEach<T>(this IEnumerable<T> values, Action<T>? func)
    {
        foreach (T value in values) func?.Invoke(value);
    }

    /// <inheritdoc cref="ForEach{T}(IEnumerable{T}, Action{T})"/>
    public static void ForEach<T>(this IEnumerable<T> values, Action<T, int>? func)
    {
        int index = 0;
        foreach (T value in values) func?.Invoke(value, index++);
    }

    /// <summary>Whether both hold the same in the same order, or both are missing.</summary>
    public static bool OrderEquals<T>(this IEnumerable<T>? values, IEnumerable<T>? other) =>
        values == null || other == null ? values == other : values.SequenceEqual(other);

    public static IEnumerable<T> AsEnumerable<T>(this T item, params T[] others) => others.Prepend(item);

    public static string Join(this IEnumerable<string?> data, string separator) => string.Join(separator, data);

    public static string Join<T>(this IEnumerable<T> data, Func<T, string?> selector, string separator) => string.Join(separator, data.Select(selector));
}
