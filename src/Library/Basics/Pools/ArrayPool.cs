namespace KZRA.Core.Poolings;

/// <summary>Lends arrays of exactly the length that is asked for. Give each back once.</summary>
public static class ArrayPool<T>
{
    private static readonly Dictionary<int, Stack<T[]>> Pools = [];

    public static T[] Get(int count) => IdleOf(count).TryPop(out T[]? idle) ? idle : new T[count];

    public static void Release(T[] arr)
    {
        Array.Clear(arr);
        IdleOf(arr.Length).Push(arr);
    }

    private static Stack<T[]> IdleOf(int length)
    {
        if (!Pools.TryGetValue(length, out Stack<T[]>? idle)) Pools[length] = idle = [];
        return idle;
    }
}
