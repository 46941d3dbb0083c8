namespace KZRA.Core;

/// <summary>Told with what changed, as bits.</summary>
public delegate void FlagTriggerAction(IFlagTrigger trigger, int flags);

/// <summary>Announces changes of certain kinds, each kind a bit with a label.</summary>
public interface IFlagTrigger
{
    /// <summary>The first label names bit 1, the second bit 2, the third bit 4.</summary>
    IReadOnlyList<string> FlagLabels { get; }

    void DoTriggerFlag(int i);

    /// <summary>Adds a callback, or removes it once. One that was added twice is called twice.</summary>
    void RegisterTriggerAction(FlagTriggerAction action, bool register);
}

public static class IFlagTriggerUtils
{
    public static void TriggerFlag(this IFlagTrigger ft, int i) => ft.DoTriggerFlag(i);

    public static void TriggerAllFlag(this IFlagTrigger ft) => ft.DoTriggerFlag(-1);

    /// <summary>Announces the bit of a label; nothing for an unknown one.</summary>
    public static void TriggerFlag(this IFlagTrigger ft, string s)
    {
        for (int bit = 0; bit < ft.FlagLabels.Count; bit++)
        {
            if (ft.FlagLabels[bit] != s) continue;
            ft.DoTriggerFlag(1 << bit);
            return;
        }
    }
}
