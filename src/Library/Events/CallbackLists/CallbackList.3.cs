/*
 * Hands three values to its listeners in order of adding, walking a lent copy so that the list
 * itself may change meanwhile.
 */
using System.Diagnostics.CodeAnalysis;
using Engine;

namespace KZRA.Core.CallbackLists;

public sealed class CallbackList<T1, T2, T3> : _CallbackList<Action<T1, T2, T3>>
{
    public static CallbackList<T1, T2, T3> operator +(CallbackList<T1, T2, T3>? list, Action<T1, T2, T3>? callback) =>
        QuickAdd(list, callback);
    [return: NotNullIfNotNull(nameof(list))]
    public static CallbackList<T1, T2, T3>? operator -(CallbackList<T1, T2, T3>? list, Action<T1, T2, T3>? callback) =>
        QuickRemove(list, callback);

    public void Invoke(T1 t1, T2 t2, T3 t3)
    {
        if (TakeSnapshot() is not { } snapshot) return;
        // An entry may be null, since Add takes null too: it is skipped here, yet counts for
        // OnFirstAdded and OnLastRemoved.
        foreach (Action<T1, T2, T3>? callback in snapshot) callback?.Invoke(t1, t2, t3);
        Lend<List<Action<T1, T2, T3>?>>.Return(snapshot);
    }

    internal override Action<T1, T2, T3> Wrap(Action listener) => (_, _, _) => listener();
}
