/*
 * Writes an object graph as a flat row of records. Write puts down the header and queues the root,
 * then WriteObject takes objects from the queue one by one; what a member refers to gets an id at
 * once and joins the queue, so a reference may come before its object. A Shape keeps what the file
 * says of a type and which object said it first, so that later ones can be brief. Ids, queue and
 * shapes belong to one stream, so a writer is good for one Write.
 */
using System.Collections;
using System.Text;

namespace Varrow;

/// <summary>
/// Writes an object and all that it leads to. Texts, numbers and enumeration values stand where they are used; other
/// objects follow one after another, each once.
/// </summary>
internal sealed class NrbfWriter(Stream stream)
{
    private const int RootId = 1, LibraryId = 2;

    private readonly BinaryWriter _out = new(stream, Encoding.UTF8, leaveOpen: true);
    private readonly Dictionary<object, int> _ids = new(ReferenceEqualityComparer.Instance);
    private readonly Queue<(int Id, Shape Shape, object Value)> _waiting = [];
    private readonly Dictionary<Type, Shape> _shapes = [];
    /// <summary>
    /// Ids 1 and 2 are taken by the root and the library, so the next one given out is 3.
    /// </summary>
    private int _lastId = LibraryId;

    public void Write(object root)
    {
        Put(NrbfRecord.Header, RootId);
        foreach (int number in (ReadOnlySpan<int>)[-1, 1, 0]) _out.Write(number);
        Put(NrbfRecord.Library, LibraryId);
        _out.Write(NrbfTypes.GameLibrary);
        // Entered before anything is written, so that an object leading back to the root refers to
        // 1 instead of queueing it again.
        _ids[root] = RootId;
        _waiting.Enqueue((RootId, ShapeToHold(root), root));
        while (_waiting.TryDequeue(out var next)) WriteObject(next.Id, next.Shape, next.Value);
        _out.Write((byte)NrbfRecord.End);
        _out.Flush();
    }

    private void WriteObject(int id, Shape shape, object value)
    {
        // The shape decides, not the value: the items of a list come here as the list itself, and
        // the pairs of a dictionary as the dictionary.
        if (shape.Type.IsArray)
        {
            WriteArray(id, ShapeOf(shape.Type.GetElementType()!), (ICollection)value);
            return;
        }
        BeginClass(id, shape);
        // All members, in the order in which they are described.
        switch (value)
        {
            case IPersistentRecord record:
                PutItems(shape.Members[0].Type, record.Entries);
                break;
            case IDictionary entries:
                _out.Write(0);
                PutReference(NrbfTypes.TextComparer);
                _out.Write(entries.Count);
                PutItems(shape.Members[3].Type, entries);
                break;
            case IList items:
                PutItems(shape.Members[0].Type, items);
                _out.Write(items.Count);
                _out.Write(0);
                break;
        }
    }

    /// <param name="values">For pairs, the dictionary that has them.</param>
    private void WriteArray(int id, Shape item, ICollection values)
    {
        // An int[] with 5 and 7 gives 15, the id, 2 and 8, then the bare numbers. Enumeration
        // values, pairs, records and lists take the general form, which names its item type.
        switch (item.Kind)
        {
            case NrbfMember.Number:
                PutArray(NrbfRecord.NumberArray);
                PutDetails(item);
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
                _out.Write((byte)item.Kind);
                PutDetails(item);
                break;
        }
        if (values is IDictionary entries) WritePairs(item, entries);
        else foreach (object? value in values) WriteMember(item, value);

        void PutArray(NrbfRecord record)
        {
            Put(record, id);
            _out.Write(values.Count);
        }
    }

    private void WritePairs(Shape pair, IDictionary entries)
    {
        (Shape key, Shape value) = (ShapeOf(pair.Members[0].Type), ShapeOf(pair.Members[1].Type));
        IDictionaryEnumerator at = entries.GetEnumerator();
        while (at.MoveNext())
        {
            BeginClass(++_lastId, pair);
            WriteMember(key, at.Key);
            WriteMember(value, at.Value);
        }
    }

    /// <summary>Writes the head of an object. Its members have to follow.</summary>
    private void BeginClass(int id, Shape shape)
    {
        // 0 means not described yet, as ids begin at 1. If the first object of a type has id 3 and
        // the next id 7, the head of the second is just 1, 7, 3.
        if (shape.DescribedBy != 0)
        {
            Put(NrbfRecord.KnownClass, id);
            _out.Write(shape.DescribedBy);
            return;
        }
        shape.DescribedBy = id;
        bool isGame = shape.Kind == NrbfMember.GameClass;
        Put(isGame ? NrbfRecord.GameClass : NrbfRecord.SystemClass, id);
        _out.Write(shape.Name);
        _out.Write(shape.Members.Length);
        // Names, kinds and details stand in three separate runs, so the loops can't be merged. A
        // kind is written as its place in NrbfMember, whose order is thus part of the format.
        foreach ((string name, _) in shape.Members) _out.Write(name);
        foreach ((_, Type type) in shape.Members) _out.Write((byte)ShapeOf(type).Kind);
        foreach ((_, Type type) in shape.Members) PutDetails(ShapeOf(type));
        if (isGame) _out.Write(LibraryId);
    }

    private void WriteMember(Shape declared, object? value)
    {
        switch (value)
        {
            case null:
                _out.Write((byte)NrbfRecord.Null);
                break;
            case string text:
                Put(NrbfRecord.Text, ++_lastId);
                _out.Write(text);
                break;
            case bool or int or long or float or double:
                // Where the description says which number it is, the bare one stands.
                if (declared.Kind == NrbfMember.Object)
                {
                    // True in a place declared as object becomes 8, 1, 1: the record, the code and
                    // the value. In a bool[] it is the last 1 alone.
                    _out.Write((byte)NrbfRecord.Number);
                    _out.Write(NrbfTypes.NumberCode(value.GetType()));
                }
                WriteNumber(value);
                break;
            case Enum:
                // Stands in place as a class with one int. A value beyond the range of int makes
                // Convert.ToInt32 throw.
                BeginClass(++_lastId, ShapeToHold(value));
                _out.Write(Convert.ToInt32(value));
                break;
            default:
                PutReference(value);
                break;
        }
    }

    /// <summary>
    /// Unboxing picks the BinaryWriter overload of the right width. A new number type needs a case
    /// here, in WriteMember and in NrbfTypes.NumberCode; without this one, nothing would be written
    /// for its value.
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

    /// <summary>What a kind alone leaves open.</summary>
    private void PutDetails(Shape shape)
    {
        switch (shape.Kind)
        {
            case NrbfMember.Number:
                _out.Write(NrbfTypes.NumberCode(shape.Type));
                break;
            case NrbfMember.NumberArray:
                _out.Write(NrbfTypes.NumberCode(shape.Type.GetElementType()!));
                break;
            case NrbfMember.SystemClass:
                _out.Write(shape.Name);
                break;
            case NrbfMember.GameClass:
                _out.Write(shape.Name);
                _out.Write(LibraryId);
                break;
        }
    }

    private void PutReference(object value)
    {
        if (!_ids.TryGetValue(value, out int id))
        {
            _ids[value] = id = ++_lastId;
            // NrbfTypes.CanHold says no to the comparer's type, so the comparer goes past the
            // check in ShapeToHold.
            _waiting.Enqueue((id, value == NrbfTypes.TextComparer ? ShapeOf(value.GetType()) : ShapeToHold(value), value));
        }
        Put(NrbfRecord.Reference, id);
    }

    /// <summary>The inner object of a record, a list or a dictionary: nobody else refers to it.</summary>
    private void PutItems(Type type, ICollection values)
    {
        // This id must stay out of _ids: for a list, the values are the list itself, whose own id
        // would be replaced by that of its array. ShapeOf is enough, because the outer type has
        // been checked and an array of pairs would fail the check.
        Put(NrbfRecord.Reference, ++_lastId);
        _waiting.Enqueue((_lastId, ShapeOf(type), values));
    }

    /// <summary>
    /// Checks the type that the value really has, since a place declared as object doesn't tell. It
    /// can throw in the middle of writing, and then the stream holds an incomplete file.
    /// </summary>
    private Shape ShapeToHold(object value)
    {
        Shape shape = ShapeOf(value.GetType());
        return shape.CanHold ? shape : throw NrbfTypes.Refuse(shape.Type);
    }

    /// <summary>
    /// Objects of one type must share one Shape, or DescribedBy would be lost and the class
    /// described again.
    /// </summary>
    private Shape ShapeOf(Type type)
    {
        if (!_shapes.TryGetValue(type, out Shape? shape)) _shapes[type] = shape = new(type);
        return shape;
    }

    private void Put(NrbfRecord record, int id)
    {
        _out.Write((byte)record);
        _out.Write(id);
    }

    /// <summary>What the file tells of a type.</summary>
    private sealed class Shape(Type type)
    {
        public Type Type => type;
        public NrbfMember Kind { get; } = NrbfTypes.KindOf(type);
        public string Name { get; } = NrbfTypes.NameOf(type);
        public (string Name, Type Type)[] Members { get; } = NrbfTypes.MembersOf(type);
        /// <summary>
        /// A list may declare object as its item type, but a value that is a bare object is
        /// refused.
        /// </summary>
        public bool CanHold { get; } = type != typeof(object) && NrbfTypes.CanHold(type);

        /// <summary>The first object of the type, to which others refer.</summary>
        public int DescribedBy { get; set; }
    }
}
