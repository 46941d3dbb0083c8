using System.Reflection;

namespace Engine;

/// <summary>A field or a property that content files write.</summary>
internal sealed class AuthoredMember
{
    private readonly FieldInfo? _field;
    private readonly MethodInvoker? _getter, _setter;
    private readonly object? _key;

    public AuthoredMember(FieldInfo field)
    {
        (_field, Info, Type, Name) = (field, field, field.FieldType, NameOf(field));
        IsBody = field.IsDefined(typeof(BodyAttribute));
        IsKey = field.IsDefined(typeof(AssetKeyAttribute));
    }

    /// <param name="field">Where the property keeps its value, if that is known.</param>
    public AuthoredMember(PropertyInfo property, FieldInfo? field = null)
    {
        (Info, Type, Name) = (property, property.PropertyType, NameOf(property));
        _setter = MethodInvoker.Create(property.SetMethod!);
        if (property.GetMethod is { } getter) _getter = MethodInvoker.Create(getter);
        IsBody = field?.IsDefined(typeof(BodyAttribute)) == true;
        IsKey = field?.IsDefined(typeof(AssetKeyAttribute)) == true;
    }

    /// <summary>An entry of a class that takes any name.</summary>
    public AuthoredMember(PropertyInfo indexer, string key) : this(indexer) => (Name, _key) = (key, key);

    /// <summary>The name as files spell it.</summary>
    public string Name { get; }

    public Type Type { get; }
    public MemberInfo Info { get; }

    /// <summary>Takes what stands between the tags.</summary>
    public bool IsBody { get; }

    /// <summary>Names the asset in save files.</summary>
    public bool IsKey { get; }

    public static string NameOf(MemberInfo member)
    {
        string name = member is FieldInfo field ? AuthoredType.NameOf(field) : member.Name;
        return char.ToLowerInvariant(name[0]) + name[1..];
    }

    public object? Get(object thing) => _field != null ? _field.GetValue(thing) : _getter?.Invoke(thing);

    public void Set(object thing, object? value)
    {
        if (_field != null) _field.SetValue(thing, value);
        else if (_key != null) _setter!.Invoke(thing, _key, value);
        else _setter!.Invoke(thing, value);
    }
}
