using Engine;

namespace KZRA.Core;

public static partial class ArrayExtensions
{
    /// <summary>Any element with the same chance; the default for a missing or empty list.</summary>
    public static T? GetRandom<T>(this IReadOnlyList<T>? l) => l == null || l.Count == 0 ? default : l[GameRandom.Range(0, l.Count)];

    /// <inheritdoc cref="GetRandom{T}(IReadOnlyList{T})"/>
    public static T? GetRandom<T>(this IEnumerable<T> l) => l.ElementAtOrDefault(GameRandom.Range(0, l.Count()));

    /// <summary>A new order at every enumeration: keep a copy to keep one order.</summary>
    public static IEnumerable<T>? RandomShuffle<T>(this IEnumerable<T>? l) => IsEmpty(l) ? l : l.OrderBy(_ => GameRandom.Value);

    /// <summary>
    /// An order that looks random but follows from the items' seed texts alone, so that every run and every device gets
    /// the same. Null for a missing or empty sequence.
    /// </summary>
    public static IEnumerable<T>? SeededShuffle<T>(this IEnumerable<T>? l, Func<T, string?>? seedFunc) =>
        IsEmpty(l) ? null : l.OrderBy(item => SeedKey(item, seedFunc), StringComparer.Ordinal);

    /// <summary>A seeded order whose seed texts also depend on the items' positions. Null for a missing sequence.</summary>
    public static IEnumerable<T>? SeededShuffle<T>(this IEnumerable<T>? l, Func<T, int, string?>? seedFunc) =>
        l?.Select((item, position) => (item, position))
            .OrderBy(entry => SeedKey(entry.item, entry.position, seedFunc), StringComparer.Ordinal)
            .Select(entry => entry.item);

    /// <summary>The first item of the seeded order: the same seed texts always pick the same item.</summary>
    public static T? GetRandom<T>(this IEnumerable<T>? l, Func<T, string?>? seedFunc) =>
        l.SeededShuffle(seedFunc) is { } shuffled ? shuffled.First() : default;

    /// <inheritdoc cref="GetRandom{T}(IEnumerable{T}, Func{T, string})"/>
    public static T? GetRandom<T>(this IEnumerable<T>? l, Func<T, int, string?>? seedFunc) =>
        l.SeededShuffle(seedFunc) is { } shuffled ? shuffled.FirstOrDefault() : default;

    /// <summary>The first items of the seeded order; null for a missing or empty sequence.</summary>
    public static IEnumerable<T>? GetRandom<T>(this IEnumerable<T>? l, int count, Func<T, string?>? seedFunc) =>
        l.SeededShuffle(seedFunc)?.Take(count);

    private static bool IsEmpty<T>([System.Diagnostics.CodeAnalysis.NotNullWhen(false)] IEnumerable<T>? l) => l == null || !l.Any();

    private static string SeedKey<T>(T item, Func<T, string?>? seedFunc) => StringUtils.FastHash(seedFunc?.Invoke(item) ?? SeedText(item));

    private static string SeedKey<T>(T item, int position, Func<T, int, string?>? seedFunc) =>
        StringUtils.FastHash(seedFunc?.Invoke(item, position) ?? $"{SeedText(item)}, {position}");

    /// <summary>Only the hash codes of numbers and enumeration values are the same in every run.</summary>
    private static string SeedText<T>(T item)
    {
        ArgumentNullException.ThrowIfNull(item);
        return item is Enum || item.GetType().IsPrimitive
            ? item.GetHashCode().ToString(System.Globalization.CultureInfo.InvariantCulture)
            : item.ToString() ?? "";
    }
}
