using System.Reflection;

namespace Engine;

/// <summary>
/// The fields of a class that content files write and that copies take over: public ones and those marked
/// <see cref="AuthoredAttribute"/>.
/// </summary>
public sealed class AuthoredType
{
    [Knowledge] private static readonly Dictionary<Type, AuthoredType> Known = [];

    // Their state is placed by the engine itself.
    private static readonly HashSet<Type> Bases =
        [typeof(object), typeof(ValueType), typeof(EngineObject), typeof(SceneObject), typeof(SceneComponent), typeof(Transform),
            typeof(UiRect)];

    private AuthoredType(Type type)
    {
        Type = type;
        List<FieldInfo> fields = [];
        for (Type? at = type; at != null && !Bases.Contains(at); at = at.BaseType)
            fields.InsertRange(0,
                at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(IsAuthored).OrderBy(f => f.MetadataToken));
        Fields = fields;
    }

    public Type Type { get; }

    /// <summary>The fields of base classes first, each class's in the order of its source.</summary>
    public IReadOnlyList<FieldInfo> Fields { get; }

    public static AuthoredType Of(Type type)
    {
        lock (Known)
        {
            if (!Known.TryGetValue(type, out AuthoredType? known)) Known[type] = known = new(type);
            return known;
        }
    }

    private static bool IsAuthored(FieldInfo field)
    {
        if (field.IsDefined(typeof(AuthoredAttribute))) return true;
        return field is { IsPublic: true, IsInitOnly: false } && !field.IsDefined(typeof(NotAuthoredAttribute))
            && CanAuthor(field.FieldType);
    }

    /// <summary>Numbers, texts, engine objects, the game's own plain classes, and lists and arrays of all these.</summary>
    public static bool CanAuthor(Type type)
    {
        if (ElementOf(type) is { } element) return CanAuthor(element);
        if (Nullable.GetUnderlyingType(type) is { } given) return CanAuthor(given);
        if (type.IsPrimitive || type.IsEnum || type == typeof(string) || typeof(EngineObject).IsAssignableFrom(type)) return true;
        if (typeof(Delegate).IsAssignableFrom(type) || type.IsPointer) return false;
        return IsOwn(type) && (type.IsValueType || type.IsInterface || type.IsAbstract || HasPlainConstructor(type));
    }

    /// <summary>Whether content files can write anything in a class.</summary>
    public static bool HasFields(Type type) => Of(type).Fields.Count > 0;

    /// <summary>The name without underscore. The field that a property has of its own goes by the property's name.</summary>
    public static string NameOf(FieldInfo field) =>
        field.Name[0] == '<' ? field.Name[1..field.Name.IndexOf('>')] : field.Name.TrimStart('_');

    /// <summary>What a list or an array holds; null for anything else.</summary>
    public static Type? ElementOf(Type type)
    {
        if (type.IsArray) return type.GetArrayRank() == 1 ? type.GetElementType() : null;
        return type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;
    }

    private static bool IsOwn(Type type) => type.Assembly != typeof(object).Assembly && type.Namespace?.StartsWith("System") != true;

    internal static bool HasPlainConstructor(Type type) =>
        type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, Type.EmptyTypes) != null;
}
