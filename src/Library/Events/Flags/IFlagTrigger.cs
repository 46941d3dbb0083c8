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
