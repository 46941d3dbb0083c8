/*
 * Passes a trigger and its flags to the actions in order of adding, from a lent copy so that
 * actions may come and go meanwhile.
 */
using Engine;
using KZRA.Core.CallbackLists;

namespace KZRA.Core;

/// <summary>The callbacks of one flag trigger.</summary>
public sealed class FlagTriggerActions : _CallbackList<FlagTriggerAction>
{
    public static FlagTriggerActions operator +(FlagTriggerActions? list, FlagTriggerAction action) => QuickAdd(list, action);
    public static FlagTriggerActions? operator -(FlagTriggerActions? list, FlagTriggerAction action) => QuickRemove(list, action);

    public void Invoke(IFlagTrigger trigger, int flags)
    {
        if (TakeSnapshot() is not { } snapshot) return;
        // The flags go out whole: picking the wanted bits is up to the action, as in FlagListener.
        foreach (FlagTriggerAction? action in snapshot) action?.Invoke(trigger, flags);
        Lend<List<FlagTriggerAction?>>.Return(snapshot);
    }

    internal override FlagTriggerAction Wrap(Action listener) => (_, _) => listener();
}
