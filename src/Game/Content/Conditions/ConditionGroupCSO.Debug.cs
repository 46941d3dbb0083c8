/*
 * Describes a group's entries and result as text for diagnosis. The detail reckons the result
 * afresh, so it can differ from the stored Condition.
 */
using Engine;

namespace OstrelExtra.Composition;

// For logs and developer panels.
public partial class ConditionGroupCSO
{
    /// <summary>
    /// Authored entries come first, so an index below entries.Count marks a fixed one.
    /// </summary>
    public string GetDebugString() => string.Concat(GetAllEntries().Select((entry, i) =>
        $"({(i < entries.Count ? "FixedEntry" : "DynamicEntry")}) {entry.GetDebugString()}\n"));

    /// <summary>How the value comes about.</summary>
    public string GetDebugDetailString() =>
        $"{this}: {CalculateCondition()}{string.Concat(GetAllEntries().Select(entry => "\n - " + entry.GetDebugResult()))}";

    public void PrintCondition() => Log.Info(GetDebugDetailString(), this);
}
