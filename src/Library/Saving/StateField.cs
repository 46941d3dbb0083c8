using System.Collections;
using System.Reflection;
using Engine;

namespace Varrow;

/// <summary>A field that is marked <see cref="SavedAttribute"/> or <see cref="ResetAttribute"/>.</summary>
public abstract class StateField(FieldInfo info, string? key)
{
    /// <summary>Null if it isn't saved.</summary>
    public string? Key => key;

    public FieldInfo Info => info;

    internal static StateField Of(FieldInfo field, object made)
    {
        ResetAttribute mark = field.GetCustomAttribute<ResetAttribute>()!;
        string? key = (mark as SavedAttribute)?.Key;
        if (typeof(IDataPersistent2).IsAssignableFrom(field.FieldType) && key != null) return new StateRecord(field, key);
        if (field.GetValue(made)?.GetType().GetInterface(typeof(ICollection<>).Name) is { } items)
            return (StateField)Activator.CreateInstance(typeof(StateItems<>).MakeGenericType(items.GenericTypeArguments), field, key)!;
        return new StateValue(field, mark, made);
    }

    internal abstract void Reset(object owner);

    internal abstract void Save(object owner, PersistentData data);

    internal abstract void Load(object owner, PersistentData data);
}

/// <summary>
/// A number, a flag, a text or an enumeration value, also inside an <see cref="IValueWithSet"/>. Not in the file while it is as a new player finds
/// it, unless it is always saved.
/// </summary>
public sealed class StateValue : StateField
{
    private readonly bool _isReactive, _isAlwaysSaved, _isMoment, _wasLocal;
    private readonly object? _declared;
    private readonly Func<object, object?>? _getStart;

    internal StateValue(FieldInfo field, ResetAttribute mark, object made) : base(field, (mark as SavedAttribute)?.Key)
    {
        _isAlwaysSaved = mark is SavedAttribute { Always: true };
        _isMoment = mark is SavedMomentAttribute;
        _wasLocal = mark is SavedMomentAttribute { WasLocal: true };
        _isReactive = typeof(IValueWithSet).IsAssignableFrom(field.FieldType);
        _declared = Get(made);
        ValueType = _isReactive ? _declared?.GetType() ?? typeof(string) : field.FieldType;
        if (mark.Start is not { } start) return;
        Type owner = field.DeclaringType!;
        _getStart = Members.Field(owner, start) is { } member ? member.GetValue
            : Members.Property(owner, start) is { } property ? property.GetValue
            : throw new MissingMemberException(owner.Name, start);
    }

    public Type ValueType { get; }

    public object? Get(object owner)
    {
        object? value = Info.GetValue(owner);
        return _isReactive ? ((IValueWithSet)value!).Stored : value;
    }

    public void Set(object owner, object? value)
    {
        if (_isReactive) ((IValueWithSet)Info.GetValue(owner)!).Stored = value;
        else Info.SetValue(owner, value);
    }

    internal override void Reset(object owner) => Set(owner, Start(owner));

    internal override void Save(object owner, PersistentData data)
    {
        if (Key == null) return;
        object? value = Get(owner);
        if (_wasLocal) data.SetMomentThatWasLocal(Key, (double)value!);
        else if (!_isAlwaysSaved && Equals(value, Start(owner))) data.Remove(Key);
        else data.Set(Key, value is Enum ? Convert.ToInt32(value) : value);
    }

    internal override void Load(object owner, PersistentData data)
    {
        if (Key == null) return;
        if (_wasLocal)
        {
            Set(owner, data.GetMomentThatWasLocal(Key));
            return;
        }
        object? value = data.TryGetValue(Key, out object? stored) ? PersistentData.To(stored, ValueType) : Start(owner);
        Set(owner, _isMoment ? SavedMoments.Read((double)value!) : value);
    }

    private object? Start(object owner) => _getStart == null ? _declared : PersistentData.To(_getStart(owner), ValueType);
}

/// <summary>Saves and loads itself in a record of its own; an empty one makes it as a new player finds it.</summary>
public sealed class StateRecord(FieldInfo field, string key) : StateField(field, key)
{
    public IDataPersistent2 Get(object owner) => (IDataPersistent2)Info.GetValue(owner)!;

    internal override void Reset(object owner) => Get(owner).LoadPersistentData(new());

    internal override void Save(object owner, PersistentData data)
    {
        PersistentData record = new();
        Get(owner).SavePersistentData(record);
        if (record.Count > 0) data.Set(Key!, record);
        else data.Remove(Key!);
    }

    internal override void Load(object owner, PersistentData data) =>
        Get(owner).LoadPersistentData(data.Get<PersistentData?>(Key!) ?? new());
}

/// <summary>A list, a set or a dictionary of numbers or texts, which begins empty. One that isn't saved can hold anything.</summary>
public sealed class StateItems<T>(FieldInfo field, string? key) : StateField(field, key)
{
    public ICollection<T> Get(object owner) => (ICollection<T>)Info.GetValue(owner)!;

    internal override void Reset(object owner) => Get(owner).Clear();

    internal override void Save(object owner, PersistentData data)
    {
        if (Key == null) return;
        ICollection<T> items = Get(owner);
        if (items.Count == 0) data.Remove(Key);
        else data.Set(Key, items is IDictionary ? Activator.CreateInstance(items.GetType(), items) : items.ToArray());
    }

    internal override void Load(object owner, PersistentData data)
    {
        if (Key == null) return;
        ICollection<T> items = Get(owner);
        items.Clear();
        foreach (T item in data.Get<IEnumerable<T>?>(Key) ?? []) items.Add(item);
    }
}
