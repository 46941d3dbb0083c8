/*
 * Tells its listeners of two values, in order of adding; whoever joins or leaves during a call
 * counts from the next one.
 */
using System.Diagnostics.CodeAnalysis;
using Engine;

namespace KZRA.Core.CallbackLists;

public sealed class CallbackList<T1, T2> : _CallbackList<Action<T1, T2>>
{
    public static CallbackList<T1, T2> operator +(CallbackList<T1, T2>? list, Action<T1, T2>? callback) => QuickAdd(list, callback);
    [return: NotNullIfNotNull(nameof(list))]
    public static CallbackList<T1, T2>? operator -(CallbackList<T1, T2>? list, Action<T1, T2>? callback) => QuickRemove(list, callback);

    public void Invoke(T1 t1, T2 t2)
    {
        // Null means an empty list: nothing was lent, so there is nothing to give back.
        if (TakeSnapshot() is not { } snapshot) return;
        foreach (Action<T1, T2>? callback in snapshot) callback?.Invoke(t1, t2);
        Lend<List<Action<T1, T2>?>>.Return(snapshot);
    }

    internal override Action<T1, T2> Wrap(Action listener) => (_, _) => listener();
}
