using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;
using Varrow;

namespace Brackwen;

/// <summary>
/// Finds records where older versions of the game kept them. A path such as <c>root.Machines$Machine[2].Upgrades</c> leads
/// from the file's root, whose name does not matter, through records and lists of records.
/// </summary>
internal static partial class OldSaveRecords
{
    private const string Tag = "Brackwen.AssetContentSaveLoadHandler";

    /// <summary>Null if the path leads nowhere.</summary>
    public static PersistentData? Find(PersistentData root, string path)
    {
        PersistentData? at = root;
        foreach (string segment in path.Split('.').Skip(1))
        {
            at = Step(at, segment, complain: true);
            if (at == null) break;
        }
        return at;
    }

    /// <summary>Removes a record. Elements of lists are left alone.</summary>
    /// <returns>Whether there was something to remove.</returns>
    public static bool TryRemove(PersistentData root, string path)
    {
        string[] segments = path.Split('.');
        PersistentData? at = root;
        foreach (string segment in segments[1..^1])
            if ((at = Step(at, segment, complain: false)) == null) return false;
        return at.Remove(segments[^1]);
    }

    private static PersistentData? Step(PersistentData record, string segment, bool complain)
    {
        if (record.TryGetValue(segment, out object? value))
        {
            if (value is not PersistentData && complain)
                Logger.Error(Tag, "Expected PersistentData for key {0}, but got {1}", segment, value?.GetType().Name);
            return value as PersistentData;
        }
        return IsElement(segment, out string? list, out int index) && record.TryGetValue(list, out value)
            ? Element(value, list, index, complain)
            : null;
    }

    private static PersistentData? Element(object? value, string list, int index, bool complain)
    {
        if (value is IReadOnlyList<PersistentData> records && index < records.Count) return records[index];
        if (!complain) return null;
        if (value is IReadOnlyList<PersistentData>) Logger.Error(Tag, "Index {0} out of range for list {1}", index, list);
        else Logger.Error(Tag, "Expected List<PersistentData> for key {0}, but got {1}", list, value?.GetType().Name);
        return null;
    }

    private static bool IsElement(string segment, [NotNullWhen(true)] out string? list, out int index)
    {
        Match match = ElementRegex().Match(segment);
        (list, index) = (match.Success ? match.Groups[1].Value : null, 0);
        return list != null && int.TryParse(match.Groups[2].Value, out index);
    }

    [GeneratedRegex(@"^([^$]+)\$.*\[(\d+)\]$")]
    private static partial Regex ElementRegex();
}
