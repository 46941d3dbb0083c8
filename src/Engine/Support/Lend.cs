using System.Collections;

namespace Engine;

/// <summary>Lends lists, sets and maps for a moment, so that frames make no garbage. Not for other threads.</summary>
public static class Lend<T> where T : class, IEnumerable, new()
{
    private static readonly Stack<T> Free = [];

    private static readonly Action<T> Clear = typeof(T).GetMethod("Clear", Type.EmptyTypes) is { } clear
        ? clear.CreateDelegate<Action<T>>()
        : throw new NotSupportedException($"{typeof(T)} can not be cleared.");

    public static T Take() => Free.TryPop(out T? free) ? free : new();

    public static void Return(T lent)
    {
        Clear(lent);
        Free.Push(lent);
    }
}
