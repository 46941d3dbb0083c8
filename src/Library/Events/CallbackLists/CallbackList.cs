/*
 * Notifies listeners that take no value, in order of adding, from a lent copy of the list.
 */
using System.Diagnostics.CodeAnalysis;
using Engine;

namespace KZRA.Core.CallbackLists;

public class CallbackList : _CallbackList<Action>
{
    public static CallbackList operator +(CallbackList? list, Action? callback) => QuickAdd(list, callback);
    [return: NotNullIfNotNull(nameof(list))]
    public static CallbackList? operator -(CallbackList? list, Action? callback) => QuickRemove(list, callback);

    public void Invoke()
    {
        if (TakeSnapshot() is not { } snapshot) return;
        foreach (Action? callback in snapshot) callback?.Invoke();
        Lend<List<Action?>>.Return(snapshot);
    }

    /// <summary>
    /// Nothing to adapt: the listener goes in as it is and can be removed by itself.
    /// </summary>
    internal override Action Wrap(Action listener) => listener;
}
