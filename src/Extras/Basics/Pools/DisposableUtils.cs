/*
 * Borrows lists, sets and dictionaries through Lend and gives them back through one private
 * Return, which also clears the owner's variable. A loan starts with a Prepare method and ends
 * with the matching Dispose method. The variants for elements or values dispose the contents
 * first, then return the collection. DisposablePooledHelper builds on this and keeps its loans in
 * such a list.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Engine;

namespace KZRA.Core;

/// <summary>
/// Takes temporary collections from the engine and hands them back. The owner's variable is null afterwards, so handing
/// back again does nothing.
/// </summary>
public static class DisposableUtils
{
    public static List<T> PreparePooledList<T>(IEnumerable<T>? values = null)
    {
        List<T> list = Lend<List<T>>.Take();
        // The values are copied in, so the source stays the caller's own.
        if (values != null) list.AddRange(values);
        return list;
    }

    /// <summary>What the variable held before is not handed back.</summary>
    public static void PreparePooledList<T>([NotNull] ref List<T>? r, IEnumerable<T>? values = null) => r = PreparePooledList(values);

    /// <summary>Leaves a list that is there already as it is.</summary>
    public static void TryPreparePooledList<T>([NotNull] ref List<T>? r, IEnumerable<T>? values = null) => r ??= PreparePooledList(values);

    /// <summary>
    /// Gives back the list alone; its elements are not disposed.
    /// </summary>
    public static void DisposePooledList<T>(ref List<T>? list) => Return(ref list);

    /// <summary>
    /// Count is read anew on each turn, so elements added meanwhile are disposed too. A null list
    /// gives no turns, and null elements are skipped.
    /// </summary>
    public static void DisposePooledListAndElements<T>(ref List<T>? list) where T : IDisposable?
    {
        // An element may add others while it goes.
        for (int i = 0; i < list?.Count; i++) list[i]?.Dispose();
        Return(ref list);
    }

    public static HashSet<T> PreparePooledHashSet<T>(IEnumerable<T>? values = null)
    {
        HashSet<T> set = Lend<HashSet<T>>.Take();
        // Duplicates collapse here: 1, 1, 2 leaves two elements.
        if (values != null) set.UnionWith(values);
        return set;
    }

    /// <inheritdoc cref="PreparePooledList{T}(ref List{T}, IEnumerable{T})"/>
    public static void PreparePooledHashSet<T>([NotNull] ref HashSet<T>? r, IEnumerable<T>? values = null) =>
        r = PreparePooledHashSet(values);

    /// <inheritdoc cref="TryPreparePooledList"/>
    public static void TryPreparePooledHashSet<T>([NotNull] ref HashSet<T>? r, IEnumerable<T>? values = null) =>
        r ??= PreparePooledHashSet(values);

    public static void DisposePooledHashSet<T>(ref HashSet<T>? list) => Return(ref list);

    public static void DisposePooledHashSetAndElements<T>(ref HashSet<T>? list) where T : IDisposable?
    {
        if (list == null) return;
        // Unlike the list's loop by index, this enumeration throws if an element's Dispose adds a
        // new element to the set.
        foreach (T element in list) element?.Dispose();
        Return(ref list);
    }

    public static Dictionary<K, V> PreparePooledDict<K, V>() where K : notnull => Lend<Dictionary<K, V>>.Take();

    /// <inheritdoc cref="PreparePooledList{T}(ref List{T}, IEnumerable{T})"/>
    public static void PreparePooledDict<K, V>([NotNull] ref Dictionary<K, V>? r) where K : notnull => r = PreparePooledDict<K, V>();

    /// <inheritdoc cref="TryPreparePooledList"/>
    public static void TryPreparePooledDict<K, V>([NotNull] ref Dictionary<K, V>? r) where K : notnull => r ??= PreparePooledDict<K, V>();

    public static void DisposePooledDict<K, V>(ref Dictionary<K, V>? dict) where K : notnull => Return(ref dict);

    /// <summary>
    /// Keys are left alone. A value stored under two keys is disposed twice.
    /// </summary>
    public static void DisposePooledDictAndValues<K, V>(ref Dictionary<K, V>? dict) where K : notnull where V : IDisposable?
    {
        if (dict == null) return;
        foreach (V value in dict.Values) value?.Dispose();
        Return(ref dict);
    }

    /// <summary>
    /// Appends to a list that exists and borrows one only for null. Nulls and duplicates are kept,
    /// so something attached twice is disposed twice by DisposePooledListAndElements.
    /// </summary>
    public static void AttachDisposables([NotNull] ref List<IDisposable?>? list, IEnumerable<IDisposable?> disposables)
    {
        TryPreparePooledList(ref list);
        list.AddRange(disposables);
    }

    public static void Dispose<T>(ref T? dis) where T : IDisposable?
    {
        // The variable still holds the object while its Dispose runs and is reset only afterwards.
        dis?.Dispose();
        dis = default;
    }

    private static void Return<T>(ref T? lent) where T : class, IEnumerable, new()
    {
        if (lent == null) return;
        Lend<T>.Return(lent);
        // Only this variable is cleared. Other references to the collection must not be used after
        // the return.
        lent = null;
    }
}
