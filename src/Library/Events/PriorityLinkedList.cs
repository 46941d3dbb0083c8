/*
 * Keeps comparable items sorted from greatest to least by finding the right place at each Add;
 * nothing sorts later, so an item whose rank changes inside stays where it was, which Consistent
 * can reveal.
 */
using System.Collections;

/// <summary>A linked list that keeps itself in descending order, the latest of equals first.</summary>
public class PriorityLinkedList<T> : ICollection<T> where T : IComparable<T>
{
    private readonly LinkedList<T> nodes = [];

    public int Count => nodes.Count;

    public bool IsReadOnly => false;

    /// <summary>All items, with a comma after each.</summary>
    public string Description => string.Concat(nodes.Select(static item => item + ","));

    public void Add(T item)
    {
        // Passes whatever is greater and stops at the first equal or smaller item: a new 5 added
        // to 9, 5, 2 lands before the old 5.
        LinkedListNode<T>? next = nodes.First;
        while (next != null && next.Value.CompareTo(item) > 0) next = next.Next;
        if (next == null) nodes.AddLast(item);
        else nodes.AddBefore(next, item);
    }

    /// <summary>
    /// Goes by equality, not by CompareTo, and takes out only the first match.
    /// </summary>
    public bool Remove(T item) => nodes.Remove(item);

    public bool Contains(T item) => nodes.Contains(item);

    public void Clear() => nodes.Clear();

    public void CopyTo(T[] array, int arrayIndex) => nodes.CopyTo(array, arrayIndex);

    public bool Consistent()
    {
        for (LinkedListNode<T>? node = nodes.First; node?.Next != null; node = node.Next)
            if (node.Value.CompareTo(node.Next.Value) < 0) return false;
        return true;
    }

    public IEnumerator<T> GetEnumerator() => nodes.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
