using System.Collections;

namespace Varrow;

/// <summary>What a save file is to hold, as it is now: the game goes on while another thread writes it.</summary>
internal static class SaveSnapshot
{
    public static object? Of(object? value) => value switch
    {
        null or string or ValueType => value,
        IPersistentRecord record => record.Copy(),
        Array array => OfArray(array),
        IDictionary entries => OfEntries(entries),
        IList items when NrbfTypes.IsList(value.GetType()) => OfItems(items),
        // Nothing that could change; or nothing that a file holds, as the writer will say.
        _ => value,
    };

    private static Array OfArray(Array array)
    {
        var copy = (Array)array.Clone();
        if (!HoldsRecords(array.GetType().GetElementType()!)) return copy;
        for (int i = 0; i < copy.Length; i++) copy.SetValue(Of(copy.GetValue(i)), i);
        return copy;
    }

    private static IDictionary OfEntries(IDictionary entries)
    {
        var copy = (IDictionary)Activator.CreateInstance(entries.GetType())!;
        foreach (DictionaryEntry entry in entries) copy[entry.Key] = Of(entry.Value);
        return copy;
    }

    private static IList OfItems(IList items)
    {
        var copy = (IList)Activator.CreateInstance(items.GetType(), items)!;
        if (!HoldsRecords(items.GetType().GetGenericArguments()[0])) return copy;
        // Neighbours may be the same record, which then stands in the file once.
        for (int i = 0; i < copy.Count; i++) copy[i] = i > 0 && items[i] == items[i - 1] ? copy[i - 1] : Of(items[i]);
        return copy;
    }

    private static bool HoldsRecords(Type item) => !item.IsValueType && item != typeof(string);
}
