/*
 * Decodes the stream into records and builds objects from them, recursively. ValueOf sorts what it
 * meets, Make and MakeArray create the object, and the filling goes back to ValueOf for what it
 * holds. NrbfTypes.Find decides by the name in the file which type may be made at all. A reader
 * serves one stream, because record ids and the budget of array items last as long as it does.
 */
using System.Collections;
using System.Formats.Nrbf;
using System.Runtime.CompilerServices;

namespace Varrow;

/// <summary>Makes the objects that a stream describes, as far as they belong in a save file.</summary>
internal sealed class NrbfReader
{
    /// <summary>
    /// Make and MakeArray enter an object before they fill it, so that one that holds itself is
    /// found instead of being built without end.
    /// </summary>
    private readonly Dictionary<SerializationRecordId, object> _made = [];

    /// <summary>A few bytes can announce any number of empty places.</summary>
    private int _itemsLeft = 10_000_000;

    public object? Read(Stream stream) => ValueOf(NrbfDecoder.Decode(stream, leaveOpen: true));

    private object? ValueOf(object? raw)
    {
        switch (raw)
        {
            // Comes before the general case, since such a record is a SerializationRecord too. Its
            // bare value goes round once more.
            case PrimitiveTypeRecord simple:
                return ValueOf(simple.Value);
            case SerializationRecord record:
                if (_made.TryGetValue(record.Id, out object? made)) return made;
                // Nesting in the file becomes depth on the stack. This exception can be caught,
                // while a stack overflow ends the process.
                RuntimeHelpers.EnsureSufficientExecutionStack();
                Type type = NrbfTypes.Find(record.TypeName);
                return record is ArrayRecord array ? MakeArray(array, type.GetElementType()!) : Make((ClassRecord)record, type);
            case null or string:
                return raw;
            default:
                // One of another kind could be read, but then nothing in the file could be saved any more.
                return NrbfTypes.NumberCode(raw.GetType()) > 0 ? raw : throw NrbfTypes.Refuse(raw.GetType());
        }
    }

    private object Make(ClassRecord record, Type type)
    {
        if (type.IsEnum) return Enum.ToObject(type, record.GetRawValue("value__")!);
        object made = _made[record.Id] = Activator.CreateInstance(type)!;
        switch (made)
        {
            case IPersistentRecord persistent:
                FillEntries(persistent.Entries, record.GetClassRecord(NrbfTypes.EntriesMember(type))!);
                break;
            case IDictionary entries:
                FillEntries(entries, record);
                break;
            case IList items:
                FillList(items, record);
                break;
        }
        return made;
    }

    private void FillEntries(IDictionary entries, ClassRecord record)
    {
        // Others leave the pairs out when there are none.
        if (!record.HasMember("KeyValuePairs") || record.GetArrayRecord("KeyValuePairs") is not { } pairs) return;
        // Pairs are unpacked here, because Find accepts no pair type. A key that occurs twice
        // makes Add throw.
        foreach (SerializationRecord? item in ItemsOf(pairs))
        {
            ClassRecord pair = (ClassRecord)item!;
            entries.Add(ValueOf(pair.GetRawValue("key"))!, ValueOf(pair.GetRawValue("value")));
        }
    }

    private void FillList(IList items, ClassRecord record)
    {
        // The array may be longer than the list: with 4 places and a _size of 3, items 0 to 2 are
        // added.
        Array values = (Array)ValueOf(record.GetArrayRecord("_items"))!;
        for (int i = 0, size = record.GetInt32("_size"); i < size; i++) items.Add(values.GetValue(i));
    }

    private Array MakeArray(ArrayRecord record, Type item)
    {
        CheckSize(record);
        if (item == typeof(string) || item.IsPrimitive) return record.GetArray(item.MakeArrayType());
        SerializationRecord?[] values = ItemsOf(record);
        Array made = Array.CreateInstance(item, values.Length);
        _made[record.Id] = made;
        for (int i = 0; i < values.Length; i++) made.SetValue(ValueOf(values[i]), i);
        return made;
    }

    private SerializationRecord?[] ItemsOf(ArrayRecord record)
    {
        CheckSize(record);
        return ((SZArrayRecord<SerializationRecord>)record).GetArray();
    }

    /// <summary>
    /// The budget is for the whole stream: an array of 6,000,000 numbers leaves 4,000,000, so a
    /// second one of that size fails before it is allocated.
    /// </summary>
    private void CheckSize(ArrayRecord record)
    {
        _itemsLeft -= record.Lengths[0];
        if (_itemsLeft < 0) throw new InvalidDataException("The file announces more than it can hold.");
    }
}
