/*
 * Writes an object graph breadth first as a chain of binary records. Write puts the header and the
 * library, then empties a queue; WriteObject picks the layout by runtime type, and WriteClass and
 * WriteArray put it out. WriteMember writes simple values in place, while IdOf gives other objects
 * an id and queues them on first sight. Ids and class descriptions last as long as the writer, so
 * each output needs a new one.
 */
using System.Collections;
using System.Text;
using Brackwen;

namespace Varrow;

/// <summary>
/// Writes an object and all that it leads to. Texts, numbers and enumeration values stand where they are used; other
/// objects follow one after another, each once.
/// </summary>
internal sealed class NrbfWriter(Stream stream)
{
    private const int RootId = 1, LibraryId = 2;

    private readonly BinaryWriter _out = new(stream, Encoding.UTF8, leaveOpen: true);
    /// <summary>
    /// Compares by identity: a shared object is written once, cycles come to an end, and equal but
    /// separate objects stay separate.
    /// </summary>
    private readonly Dictionary<object, int> _ids = new(ReferenceEqualityComparer.Instance);
    private readonly Queue<object> _waiting = [];
    /// <summary>
    /// The id of the record that described the class in full; later records of that class point to
    /// it.
    /// </summary>
    private readonly Dictionary<Type, int> _described = [];
    private readonly Dictionary<Type, string> _names = [];
    private readonly HashSet<Type> _checked = [];
    /// <summary>
    /// Ids 1 and 2 are taken, so the first one handed out is 3.
    /// </summary>
    private int _lastId = LibraryId;

    /// <summary>The inner array of a list or a dictionary.</summary>
    private sealed class Items(Type type, ICollection values)
    {
        public Type Type => type;
        public ICollection Values => values;
    }

    /// <summary>
    /// An unsupported type throws midway, when earlier records may already be in the stream.
    /// </summary>
    public void Write(object root)
    {
        // Set by hand instead of through IdOf, because the header names the root by this fixed id.
        _ids[root] = RootId;
        _waiting.Enqueue(root);
        Put(NrbfRecord.Header, RootId);
        foreach (int number in (ReadOnlySpan<int>)[-1, 1, 0]) _out.Write(number);
        // Comes before the objects, since the records of game classes refer to the library by its
        // id.
        Put(NrbfRecord.Library, LibraryId);
        _out.Write(NrbfTypes.GameLibrary);
        while (_waiting.TryDequeue(out object? next)) WriteObject(_ids[next], next);
        _out.Write((byte)NrbfRecord.End);
        _out.Flush();
    }

    private void WriteObject(int id, object value)
    {
        Type type = value.GetType();
        // These two are put in by the writer itself, not found in the data, so they skip the type
        // check.
        if (value is not Items && value != NrbfTypes.TextComparer) Check(type);
        switch (value)
        {
            case IPersistentRecord record:
                WriteClass(id, type, [(NrbfTypes.EntriesMember(type), record.Entries.GetType(), record.Entries)]);
                break;
            // A dictionary of two entries gets HashSize 2 and a reference to an array of two
            // pairs, which follows later as an object of its own.
            case IDictionary entries:
                Type pair = typeof(KeyValuePair<,>).MakeGenericType(type.GetGenericArguments());
                WriteClass(id, type,
                [
                    ("Version", typeof(int), 0),
                    ("Comparer", NrbfTypes.TextComparer.GetType(), NrbfTypes.TextComparer),
                    ("HashSize", typeof(int), entries.Count),
                    ("KeyValuePairs", pair.MakeArrayType(), new Items(pair, entries)),
                ]);
                break;
            // Arrays are ILists too, hence the guard. The inner array is written without spare
            // capacity: three items give _size 3 and an array of three.
            case IList items when NrbfTypes.IsList(type):
                Type item = type.GetGenericArguments()[0];
                WriteClass(id, type,
                [
                    ("_items", item.MakeArrayType(), new Items(item, items)),
                    ("_size", typeof(int), items.Count),
                    ("_version", typeof(int), 0),
                ]);
                break;
            case Array array:
                WriteArray(id, type.GetElementType()!, array);
                break;
            case Items inner:
                WriteArray(id, inner.Type, inner.Values);
                break;
            case IEqualityComparer<string> or PlaceholderClassForRemovedClassesForSaveMigration:
                WriteClass(id, type, []);
                break;
            default:
                throw new NotSupportedException($"A save file can't hold a {type}.");
        }
    }

    /// <summary>
    /// Numbers, texts and plain objects have compact records; other kinds need the general one,
    /// which states dimensions, length and element type. The elements follow in the same way after
    /// either.
    /// </summary>
    private void WriteArray(int id, Type item, ICollection values)
    {
        NrbfMember kind = NrbfTypes.KindOf(item);
        switch (kind)
        {
            case NrbfMember.Number:
                PutArray(NrbfRecord.NumberArray);
                WriteDetails(item);
                break;
            case NrbfMember.Text:
                PutArray(NrbfRecord.TextArray);
                break;
            case NrbfMember.Object:
                PutArray(NrbfRecord.ObjectArray);
                break;
            default:
                Put(NrbfRecord.Array, id);
                // Of one dimension.
                _out.Write((byte)0);
                _out.Write(1);
                _out.Write(values.Count);
                _out.Write((byte)kind);
                WriteDetails(item);
                break;
        }
        // Enumerated as IDictionary, the values come as DictionaryEntry. Pairs are written in
        // place, not queued like other objects.
        if (values is IDictionary entries)
            foreach (DictionaryEntry entry in entries) WritePair(item, entry);
        else
            foreach (object? value in values) WriteMember(item, value);

        void PutArray(NrbfRecord record)
        {
            Put(record, id);
            _out.Write(values.Count);
        }
    }

    /// <summary>
    /// The pair's id matters only as a model: if the first pair has id 9 and describes the class,
    /// the next is a KnownClass record that names 9.
    /// </summary>
    private void WritePair(Type type, DictionaryEntry entry)
    {
        Type[] types = type.GetGenericArguments();
        WriteClass(++_lastId, type, [("key", types[0], entry.Key), ("value", types[1], entry.Value)]);
    }

    /// <summary>
    /// Names and types of the members are written only for the first object of a class. Later calls
    /// for the same type must pass the same members in the same order, or their values will be read
    /// wrongly.
    /// </summary>
    private void WriteClass(int id, Type type, ReadOnlySpan<(string Name, Type Type, object? Value)> members)
    {
        if (_described.TryGetValue(type, out int model))
        {
            Put(NrbfRecord.KnownClass, id);
            _out.Write(model);
        }
        else
        {
            _described[type] = id;
            bool isGame = NrbfTypes.KindOf(type) == NrbfMember.GameClass;
            Put(isGame ? NrbfRecord.GameClass : NrbfRecord.SystemClass, id);
            _out.Write(NameOf(type));
            _out.Write(members.Length);
            // The description goes by columns: all names, then all kinds, then the details of
            // those kinds that have any.
            foreach (var member in members) _out.Write(member.Name);
            foreach (var member in members) _out.Write((byte)NrbfTypes.KindOf(member.Type));
            foreach (var member in members) WriteDetails(member.Type);
            if (isGame) _out.Write(LibraryId);
        }
        foreach (var member in members) WriteMember(member.Type, member.Value);
    }

    /// <summary>What a kind alone leaves open.</summary>
    private void WriteDetails(Type type)
    {
        // Kinds without a case here add nothing, so the output has no gap for them.
        switch (NrbfTypes.KindOf(type))
        {
            case NrbfMember.Number:
                _out.Write(NrbfTypes.NumberCode(type));
                break;
            case NrbfMember.NumberArray:
                _out.Write(NrbfTypes.NumberCode(type.GetElementType()!));
                break;
            case NrbfMember.SystemClass:
                _out.Write(NameOf(type));
                break;
            case NrbfMember.GameClass:
                _out.Write(NameOf(type));
                _out.Write(LibraryId);
                break;
        }
    }

    /// <summary>
    /// The declared type matters only for numbers; everything else carries its own record mark.
    /// </summary>
    private void WriteMember(Type declared, object? value)
    {
        switch (value)
        {
            case null:
                _out.Write((byte)NrbfRecord.Null);
                break;
            // Each use gets a fresh id, so a repeated text is written out again and never referred
            // to.
            case string text:
                Put(NrbfRecord.Text, ++_lastId);
                _out.Write(text);
                break;
            // Enumeration values never pass through WriteObject, so they are checked here. One
            // outside the range of int makes Convert.ToInt32 throw.
            case Enum:
                Check(value.GetType());
                WriteClass(++_lastId, value.GetType(), [("value__", typeof(int), Convert.ToInt32(value))]);
                break;
            case bool or int or long or float or double:
                // Where the description says which number it is, the bare one stands.
                if (declared == typeof(object))
                {
                    _out.Write((byte)NrbfRecord.Number);
                    _out.Write(NrbfTypes.NumberCode(value.GetType()));
                }
                WriteNumber(value);
                break;
            default:
                // The reference may come before its object, which the queue delivers later.
                Put(NrbfRecord.Reference, IdOf(value));
                break;
        }
    }

    /// <summary>
    /// The runtime type sets the width. A type added to the number case of WriteMember needs a case
    /// here too, or its value would be left out without an error.
    /// </summary>
    private void WriteNumber(object number)
    {
        switch (number)
        {
            case bool flag: _out.Write(flag); break;
            case int whole: _out.Write(whole); break;
            case long large: _out.Write(large); break;
            case float single: _out.Write(single); break;
            case double exact: _out.Write(exact); break;
        }
    }

    private void Check(Type type)
    {
        if (_checked.Add(type) && !NrbfTypes.CanHold(type)) throw new NotSupportedException($"A save file can't hold a {type}.");
    }

    /// <summary>
    /// The id is stored at once, so an object met again while it still waits is not queued twice.
    /// </summary>
    private int IdOf(object value)
    {
        if (_ids.TryGetValue(value, out int id)) return id;
        _waiting.Enqueue(value);
        return _ids[value] = ++_lastId;
    }

    private string NameOf(Type type)
    {
        if (!_names.TryGetValue(type, out string? name)) _names[type] = name = NrbfTypes.NameOf(type);
        return name;
    }

    private void Put(NrbfRecord record, int id)
    {
        _out.Write((byte)record);
        _out.Write(id);
    }
}
