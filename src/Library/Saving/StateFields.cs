using System.Collections.Concurrent;
using System.Reflection;

namespace Varrow;

/// <summary>The fields of a class that are marked <see cref="SavedAttribute"/> or <see cref="ResetAttribute"/>, those of its bases first.</summary>
public sealed class StateFields : List<StateField>
{
    private static readonly ConcurrentDictionary<Type, StateFields> Known = [];

    private StateFields(Type type, object made)
    {
        if (type.BaseType is { } parent) AddRange(Of(parent, made));
        foreach (FieldInfo field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            if (field.IsDefined(typeof(ResetAttribute))) Add(StateField.Of(field, made));
    }

    /// <summary>Asked by the constructor of the base class: the first thing of a class shows what its fields begin with.</summary>
    public static StateFields Of(object made) => Of(made.GetType(), made);

    public void Reset(object owner)
    {
        foreach (StateField field in this) field.Reset(owner);
    }

    public void Save(object owner, PersistentData data)
    {
        foreach (StateField field in this) field.Save(owner, data);
    }

    /// <summary>What the record lacks is as a new player finds it.</summary>
    public void Load(object owner, PersistentData data)
    {
        foreach (StateField field in this) field.Load(owner, data);
    }

    private static StateFields Of(Type type, object made) => Known.GetOrAdd(type, static (type, made) => new(type, made), made);
}
