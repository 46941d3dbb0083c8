using System.Reflection;

namespace Engine;

/// <summary>A class as content files see it: its members by the names they use.</summary>
internal sealed class AuthoredClass
{
    [Knowledge] private static readonly Dictionary<Type, AuthoredClass> Known = [];

    /// <summary>Shared by all classes that inherit the field.</summary>
    [Knowledge] private static readonly Dictionary<FieldInfo, AuthoredMember> KnownFields = [];

    /// <summary>Null for names that it turned out not to have.</summary>
    private readonly Dictionary<string, AuthoredMember?> _members = [];

    /// <summary>The answers so far: copies of a template ask for the same again.</summary>
    private readonly Dictionary<string, AuthoredMember?> _found = [];
    private List<FieldInfo>? _missingLists;

    private AuthoredClass(Type type)
    {
        Type = type;
        IReadOnlyList<FieldInfo> fields = AuthoredType.Of(type).Fields;
        List<AuthoredMember> own = [];
        foreach (FieldInfo field in fields)
        {
            own.Add(MemberFor(field));
            _members[AuthoredType.NameOf(field)] = own[^1];
        }
        Key = own.Find(m => m.IsKey);
        Body = own.FindAll(m => m.IsBody);
        if (Body.Count == 0 && own is [var only] && AuthoredType.ElementOf(only.Type) != null) Body = own;
    }

    public Type Type { get; }

    /// <summary>What takes the text and the nameless entries between the tags.</summary>
    public IReadOnlyList<AuthoredMember> Body { get; }

    /// <summary>The text that names an asset of this class in save files, if it has one.</summary>
    public AuthoredMember? Key { get; }

    /// <summary>The names of all members, in the spelling of content files.</summary>
    public IEnumerable<string> Names => _members.Values.OfType<AuthoredMember>().Select(m => m.Name)
        .Concat(Type.GetProperties().Where(p => p.GetIndexParameters().Length == 0 && IsWritten(p)).Select(AuthoredMember.NameOf)).Distinct();

    public static AuthoredClass Of(Type type)
    {
        if (!Known.TryGetValue(type, out AuthoredClass? known)) Known[type] = known = new(type);
        return known;
    }

    /// <summary>A name that fits none exactly is tried with its first letter's case changed.</summary>
    public AuthoredMember? Find(string name)
    {
        if (!_found.TryGetValue(name, out AuthoredMember? found))
            _found[name] = found = FindExactly(name) ?? FindExactly(OtherCase(name)) ?? FindEntry(name);
        return found;
    }

    private AuthoredMember? FindEntry(string name) => PropertyOf("Item", typeof(string)) is { } indexer ? new(indexer, name) : null;

    /// <summary>Properties are asked for one by one: a class has many, and files write few of them.</summary>
    private AuthoredMember? FindExactly(string name)
    {
        if (!_members.TryGetValue(name, out AuthoredMember? member))
            _members[name] = member = PropertyOf(name) is { } property ? new(property) : null;
        return member;
    }

    private PropertyInfo? PropertyOf(string name, params Type[] keys) =>
        Type.GetMember(name, MemberTypes.Property, BindingFlags.Instance | BindingFlags.Public).Cast<PropertyInfo>()
            .FirstOrDefault(p => IsWritten(p) && p.GetIndexParameters().Select(k => k.ParameterType).SequenceEqual(keys));

    private bool IsWritten(PropertyInfo property) =>
        // A component goes by the name of its object, which has an attribute of its own.
        property.SetMethod is { IsPublic: true } && !(property.Name == nameof(EngineObject.Name) && typeof(SceneComponent).IsAssignableFrom(Type));

    /// <summary>Whether an attribute can have that name: fields, properties, and methods that a binding can call.</summary>
    public bool Has(string name) => Find(name) != null || Members.Methods(Type, name).Any(m => m.GetParameters().Length == 1);

    public object Create()
    {
        object thing = Activator.CreateInstance(Type, nonPublic: true)!;
        FillLists(thing);
        return thing;
    }

    /// <summary>Lists and arrays that the class leaves null become empty ones.</summary>
    public void FillLists(object thing)
    {
        _missingLists ??= [.. AuthoredType.Of(Type).Fields.Where(IsMissing)];
        foreach (FieldInfo field in _missingLists) field.SetValue(thing, ListForm.New(field.FieldType, 0));

        bool IsMissing(FieldInfo field) => AuthoredType.ElementOf(field.FieldType) != null && field.GetValue(thing) == null;
    }

    /// <summary>Private fields are written through their property, if they have one.</summary>
    private static AuthoredMember MemberFor(FieldInfo field)
    {
        if (KnownFields.TryGetValue(field, out AuthoredMember? known)) return known;
        string name = AuthoredType.NameOf(field);
        return KnownFields[field] = !field.IsPublic
            && Members.Property(field.DeclaringType!, char.ToUpperInvariant(name[0]) + name[1..]) is { SetMethod.IsPublic: true } property
            ? new(property, field)
            : new(field);
    }

    private static string OtherCase(string name) =>
        (char.IsUpper(name[0]) ? char.ToLowerInvariant(name[0]) : char.ToUpperInvariant(name[0])) + name[1..];
}
