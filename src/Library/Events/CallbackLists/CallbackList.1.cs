/*
 * Passes one value to its listeners in order of adding, from a lent copy that their own changes
 * don't touch.
 */
using System.Diagnostics.CodeAnalysis;
using Engine;

namespace KZRA.Core.CallbackLists;

public class CallbackList<T1> : _CallbackList<Action<T1>>
{
    public static CallbackList<T1> operator +(CallbackList<T1>? list, Action<T1>? callback) => QuickAdd(list, callback);
    [return: NotNullIfNotNull(nameof(list))]
    public static CallbackList<T1>? operator -(CallbackList<T1>? list, Action<T1>? callback) => QuickRemove(list, callback);

    public void Invoke(T1 t)
    {
        if (TakeSnapshot() is not { } snapshot) return;
        foreach (Action<T1>? callback in snapshot) callback?.Invoke(t);
        Lend<List<Action<T1>?>>.Return(snapshot);
    }

    /// <summary>
    /// Makes a new delegate each time, so only the one returned here can remove it again.
    /// </summary>
    internal override Action<T1> Wrap(Action listener) => _ => listener();
}
