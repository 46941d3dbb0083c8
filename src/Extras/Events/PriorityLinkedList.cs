/*
 * Sorts only on insertion: Add walks from the head to the item's place, while the other collection
 * members pass straight through to the LinkedList. An item whose rank changes while it is inside
 * stays where it is. Consistent detects such a break by comparing neighbours.
 */
using System.Collections;

/// <summary>A linked list that keeps itself in descending order, the latest of equals first.</summary>
public class PriorityLinkedList<T> : ICollection<T> where T : IComparable<T>
{
    private readonly LinkedList<T> _nodes = [];

    public int Count => _nodes.Count;

    public bool IsReadOnly => false;

    /// <summary>All items, with a comma after each.</summary>
    public string Description => string.Concat(_nodes.Select(static item => item + ","));

    public void Add(T item)
    {
        // Stops at the first node that is not greater: adding 5 to 7, 5, 3 passes 7 and lands
        // before the old 5. If none is found, the item goes last.
        LinkedListNode<T>? next = _nodes.First;
        while (next != null && next.Value.CompareTo(item) > 0) next = next.Next;
        if (next == null) _nodes.AddLast(item);
        else _nodes.AddBefore(next, item);
    }

    public bool Remove(T item) => _nodes.Remove(item);

    public bool Contains(T item) => _nodes.Contains(item);

    public void Clear() => _nodes.Clear();

    public void CopyTo(T[] array, int arrayIndex) => _nodes.CopyTo(array, arrayIndex);

    public bool Consistent()
    {
        for (LinkedListNode<T>? node = _nodes.First; node?.Next != null; node = node.Next)
            if (node.Value.CompareTo(node.Next.Value) < 0) return false;
        return true;
    }

    public IEnumerator<T> GetEnumerator() => _nodes.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
