using System.Reflection.Metadata;
using Brackwen;

namespace Varrow;

/// <summary>The types that save files know, and how they name them.</summary>
internal static class NrbfTypes
{
    public const string GameLibrary = "Game";
    private const string SystemLibrary = "mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089";

    /// <summary>Every dictionary refers to it. Its class has another name on each platform; files use the eldest.</summary>
    public static readonly IEqualityComparer<string> TextComparer = EqualityComparer<string>.Default;
    private const string TextComparerName = $"System.Collections.Generic.GenericEqualityComparer`1[[System.String, {SystemLibrary}]]";

    private static readonly Dictionary<string, Type> Simple = new Type[]
    {
        typeof(object), typeof(string), typeof(bool), typeof(int), typeof(long), typeof(float), typeof(double),
    }.ToDictionary(static type => type.FullName!);

    private static readonly Dictionary<string, Type> Generic = new Type[]
    {
        typeof(List<>), typeof(Dictionary<,>), typeof(AbstractPersistentData<,>),
    }.ToDictionary(static type => type.FullName!);

    public static bool IsList(Type type) => IsOf(type, typeof(List<>));

    /// <summary>None for what is no class with members.</summary>
    public static (string Name, Type Type)[] MembersOf(Type type)
    {
        if (type.IsEnum) return [("value__", typeof(int))];
        if (typeof(IPersistentRecord).IsAssignableFrom(type))
        {
            Type record = type;
            while (!IsOf(record, typeof(AbstractPersistentData<,>))) record = record.BaseType!;
            return [(EntriesMember(type), typeof(Dictionary<,>).MakeGenericType(record.GetGenericArguments()))];
        }
        if (!type.IsGenericType) return [];
        Type[] arguments = type.GetGenericArguments();
        if (IsList(type)) return [("_items", arguments[0].MakeArrayType()), ("_size", typeof(int)), ("_version", typeof(int))];
        if (IsOf(type, typeof(KeyValuePair<,>))) return [("key", arguments[0]), ("value", arguments[1])];
        if (!IsOf(type, typeof(Dictionary<,>))) return [];
        Type pairs = typeof(KeyValuePair<,>).MakeGenericType(arguments).MakeArrayType();
        return [("Version", typeof(int)), ("Comparer", TextComparer.GetType()), ("HashSize", typeof(int)), ("KeyValuePairs", pairs)];
    }

    /// <summary>A class names the fields that it inherits with their class.</summary>
    public static string EntriesMember(Type record) =>
        IsOf(record, typeof(AbstractPersistentData<,>)) ? "data" : "AbstractPersistentData`2+data";

    /// <summary>0 for what is no number.</summary>
    public static byte NumberCode(Type type) =>
        type == typeof(bool) ? (byte)1
        : type == typeof(double) ? (byte)6
        : type == typeof(int) ? (byte)8
        : type == typeof(long) ? (byte)9
        : type == typeof(float) ? (byte)11
        : (byte)0;

    public static NrbfMember KindOf(Type type)
    {
        if (NumberCode(type) > 0) return NrbfMember.Number;
        if (type == typeof(string)) return NrbfMember.Text;
        if (type == typeof(object)) return NrbfMember.Object;
        if (type == typeof(string[])) return NrbfMember.TextArray;
        if (type == typeof(object[])) return NrbfMember.ObjectArray;
        if (type.IsArray && NumberCode(type.GetElementType()!) > 0) return NrbfMember.NumberArray;
        return Surroundings.Instance.Owns(type) ? NrbfMember.GameClass : NrbfMember.SystemClass;
    }

    public static string NameOf(Type type)
    {
        if (type.IsArray) return NameOf(type.GetElementType()!) + "[]";
        if (type == TextComparer.GetType()) return TextComparerName;
        if (!type.IsGenericType) return type.FullName!;
        string arguments = string.Join(',', type.GetGenericArguments().Select(static type => $"[{NameOf(type)}, {LibraryOf(type)}]"));
        return $"{type.GetGenericTypeDefinition().FullName}[{arguments}]";
    }

    /// <summary>Fails for a type that has no place in a save file: a file can't make the game create anything else.</summary>
    public static Type Find(TypeName name)
    {
        if (name.IsSZArray) return Find(name.GetElementType()).MakeArrayType();
        if (Simple.TryGetValue(name.FullName, out Type? simple)) return simple;
        if (name.IsConstructedGenericType && Generic.TryGetValue(name.GetGenericTypeDefinition().FullName, out Type? generic))
            return generic.MakeGenericType([.. name.GetGenericArguments().Select(Find)]);
        Type type = GameTotalBinarySerializationBinder.Instance.BindToType(name.AssemblyName?.FullName ?? "", name.FullName);
        return IsOwn(type) ? type : throw Refuse(type);
    }

    /// <summary>
    /// Whether <see cref="Find"/> finds the type again. One value that is saved but can't be loaded would cost the player the
    /// whole file.
    /// </summary>
    public static bool CanHold(Type type)
    {
        if (type.IsSZArray) return type.GetElementType() is { IsArray: false } item && CanHold(item);
        if (!type.IsGenericType) return Simple.ContainsValue(type) || IsOwn(type);
        Type[] arguments = type.GetGenericArguments();
        // In the file, the items of a list are an array.
        if (IsList(type)) return CanHold(arguments[0].MakeArrayType());
        return Generic.ContainsValue(type.GetGenericTypeDefinition()) && arguments[0] == typeof(string) && CanHold(arguments[1]);
    }

    public static NotSupportedException Refuse(Type type) => new($"A save file can't hold a {type}.");

    private static bool IsOwn(Type type) => type.IsEnum
        ? Surroundings.Instance.Owns(type)
        : type == typeof(PersistentData) || type == typeof(PlaceholderClassForRemovedClassesForSaveMigration);

    private static string LibraryOf(Type type) => Surroundings.Instance.Owns(type) ? GameLibrary : SystemLibrary;

    private static bool IsOf(Type type, Type definition) => type.IsGenericType && type.GetGenericTypeDefinition() == definition;
}
