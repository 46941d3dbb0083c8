using System.Collections;

namespace Varrow;

/// <summary>
/// What a save file is to hold, as it is now: the game goes on while another thread writes it. What stands in several places, or within itself,
/// does so in the copy.
/// </summary>
internal sealed class SaveSnapshot
{
    private readonly Dictionary<object, object> _copies = new(ReferenceEqualityComparer.Instance);

    public static object? Of(object? value) => new SaveSnapshot().Copy(value);

    private object? Copy(object? value)
    {
        if (value is null or string or ValueType) return value;
        if (_copies.TryGetValue(value, out object? known)) return known;
        switch (value)
        {
            case IPersistentRecord record:
                IPersistentRecord copy = Begin(record);
                CopyEntries(record.Entries, copy.Entries);
                return copy;
            case IDictionary entries:
                return CopyEntries(entries, Begin(entries));
            case Array array:
                return CopyItems(array, Begin(array, (Array)array.Clone()), array.GetType().GetElementType()!);
            case IList items when NrbfTypes.IsList(value.GetType()):
                return CopyItems(items, Begin(items, (IList)Activator.CreateInstance(items.GetType(), items)!), items.GetType().GetGenericArguments()[0]);
            default:
                // Nothing that could change; or nothing that a file holds, as the writer will say.
                return value;
        }
    }

    /// <summary>The copy is known before it is filled: what it holds may lead back to it.</summary>
    private T Begin<T>(T original, T? copy = null) where T : class
    {
        copy ??= (T)Activator.CreateInstance(original.GetType())!;
        _copies[original] = copy;
        return copy;
    }

    private IDictionary CopyEntries(IDictionary from, IDictionary into)
    {
        IDictionaryEnumerator at = from.GetEnumerator();
        while (at.MoveNext()) into[at.Key] = Copy(at.Value);
        return into;
    }

    /// <param name="into">Holds the originals.</param>
    private IList CopyItems(IList from, IList into, Type item)
    {
        if (item.IsValueType || item == typeof(string)) return into;
        for (int i = 0; i < into.Count; i++) into[i] = Copy(from[i]);
        return into;
    }
}
