/*
 * Keeps callbacks that take four arguments and invokes them from a snapshot, which goes back to
 * Lend after the loop.
 */
using System.Diagnostics.CodeAnalysis;
using Engine;

namespace KZRA.Core.CallbackLists;

public sealed class CallbackList<T1, T2, T3, T4> : _CallbackList<Action<T1, T2, T3, T4>>
{
    public static CallbackList<T1, T2, T3, T4> operator +(CallbackList<T1, T2, T3, T4>? list, Action<T1, T2, T3, T4>? callback) =>
        QuickAdd(list, callback);
    [return: NotNullIfNotNull(nameof(list))]
    public static CallbackList<T1, T2, T3, T4>? operator -(CallbackList<T1, T2, T3, T4>? list, Action<T1, T2, T3, T4>? callback) =>
        QuickRemove(list, callback);

    public void Invoke(T1 t1, T2 t2, T3 t3, T4 t4)
    {
        if (TakeSnapshot() is not { } snapshot) return;
        foreach (Action<T1, T2, T3, T4>? callback in snapshot) callback?.Invoke(t1, t2, t3, t4);
        Lend<List<Action<T1, T2, T3, T4>?>>.Return(snapshot);
    }

    /// <summary>
    /// Drops the four values. Each call builds a new delegate, unequal to earlier ones for the same
    /// listener, so removal needs the very delegate that was added.
    /// </summary>
    internal override Action<T1, T2, T3, T4> Wrap(Action listener) => (_, _, _, _) => listener();
}
