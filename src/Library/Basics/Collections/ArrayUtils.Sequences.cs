using OstrelExtra;

namespace KZRA.Core;

/// <summary>Makes, copies and combines lists and grids.</summary>
public static partial class ArrayUtils
{
    public static IEnumerable<T> UnitEnumerable<T>(T item)
    {
        yield return item;
    }

    /// <summary>Reads the array while it is enumerated.</summary>
    public static IEnumerable<T> ParamsEnumerable<T>(params T[] items)
    {
        foreach (T item in items) yield return item;
    }

    /// <summary>
    /// Copies a sequence into the scratch list of a number that the caller makes up. The list is valid until the next
    /// request for the same number; the sequence must not read from it.
    /// </summary>
    public static List<T> ToCachedList<T>(this IEnumerable<T> ie, int cachedIndex)
    {
        List<T> list = CachedList<T>.Get(cachedIndex);
        list.Clear();
        list.AddRange(ie);
        return list;
    }

    public static void RemoveDuplicates<T>(List<T> l) => l.Distinctize();

    /// <summary>What an enumerator has left.</summary>
    public static List<T> ToList<T>(this IEnumerator<T> enu)
    {
        List<T> rest = [];
        while (enu.MoveNext()) rest.Add(enu.Current);
        return rest;
    }

    /// <summary>
    /// Makes every choice of one item from each sequence: tells every item on the way, then the whole branch, the last
    /// choice on top. A missing sequence ends a branch untold.
    /// </summary>
    public static void ForNested<T>(
        IEnumerable<IEnumerable<T>?> ies, Action<T>? itemAction, Action<Stack<T>>? branchAction, Stack<T>? branch = null)
    {
        IEnumerable<T>?[] levels = [.. ies];
        branch ??= new();
        Descend(0);

        void Descend(int level)
        {
            if (level == levels.Length)
            {
                branchAction?.Invoke(branch);
                return;
            }
            foreach (T item in levels[level] ?? [])
            {
                itemAction?.Invoke(item);
                branch.Push(item);
                Descend(level + 1);
                branch.Pop();
            }
        }
    }

    /// <summary>Every choice of one item from each sequence, the item of the last sequence first.</summary>
    public static List<List<T>> Permutations<T>(IEnumerable<IEnumerable<T>?> ies)
    {
        List<List<T>> all = [];
        ForNested(ies, null, branch => all.Add([.. branch]));
        return all;
    }

    /// <summary>The choices that differ by more than their order, each sorted.</summary>
    public static List<List<T>> Combinations<T>(IEnumerable<IEnumerable<T>?> ies)
    {
        List<List<T>> distinct = [];
        foreach (List<T> choice in Permutations(ies))
        {
            choice.Sort();
            if (!distinct.Exists(known => known.SequenceEqual(choice))) distinct.Add(choice);
        }
        return distinct;
    }

    /// <summary>Moves an element to another position. False if nothing was moved.</summary>
    public static bool Shift<T>(this List<T> list, int index, int newIndex, bool clamped)
    {
        if (index < 0 || index >= list.Count) return false;
        if (clamped) newIndex = Math.Clamp(newIndex, 0, list.Count - 1);
        if (newIndex < 0 || newIndex == index || newIndex > list.Count) return false;
        T item = list[index];
        list.RemoveAt(index);
        list.Insert(Math.Min(newIndex, list.Count), item);
        return true;
    }
}
