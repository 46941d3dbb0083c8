namespace KZRA.Core;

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
