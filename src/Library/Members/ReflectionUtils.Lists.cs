using System.Reflection;

namespace KZRA.Core;

/// <summary>Lists, reads and writes members of types that are only known while the game runs.</summary>
/// <remarks>
/// Base classes hide their private members from the platform's lists. Where asked for, they follow the type's own, those of
/// the nearest base class first. Cached lists are shared: only read them.
/// </remarks>
public static partial class ReflectionUtils
{
    /// <summary>Members of every visibility, but no static ones.</summary>
    public const BindingFlags CommonFlags = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Every bit, and so only what the type itself declares.</summary>
    public const BindingFlags AllFlags = (BindingFlags)(-1);

    public static List<EventInfo> GetAllEvents(Type? type, BindingFlags flags, bool includeParentPrivate) =>
        Collect(type, flags, includeParentPrivate, static (t, f) => t.GetEvents(f));

    public static List<FieldInfo> GetAllFields(Type? type, BindingFlags flags, bool includeParentPrivate) =>
        Collect(type, flags, includeParentPrivate, static (t, f) => t.GetFields(f));

    public static List<PropertyInfo> GetAllProperties(Type? type, BindingFlags flags, bool includeParentPrivate) =>
        Collect(type, flags, includeParentPrivate, static (t, f) => t.GetProperties(f));

    public static List<MethodInfo> GetAllMethods(Type? type, BindingFlags flags, bool includeParentPrivate) =>
        Collect(type, flags, includeParentPrivate, static (t, f) => t.GetMethods(f));

    public static List<MemberInfo> GetAllMembers(Type? type, BindingFlags flags, bool includeParentPrivate) =>
        Collect(type, flags, includeParentPrivate, static (t, f) => t.GetMembers(f));

    /// <summary>The members of one name, of every kind.</summary>
    public static List<MemberInfo> GetMembers(Type? type, string name, BindingFlags flags, bool includeParentPrivate) =>
        Collect(type, flags, includeParentPrivate, (t, f) => t.GetMember(name, f & ~BindingFlags.IgnoreCase));

    public static IReadOnlyList<EventInfo> GetAllEvents_Cached(Type? type, BindingFlags flags, bool includeParentPrivate) =>
        Cache<EventInfo>.Get(type, flags, includeParentPrivate, GetAllEvents);

    public static IReadOnlyList<FieldInfo> GetAllFields_Cached(Type? type, BindingFlags flags, bool includeParentPrivate) =>
        Cache<FieldInfo>.Get(type, flags, includeParentPrivate, GetAllFields);

    public static IReadOnlyList<PropertyInfo> GetAllProperties_Cached(Type? type, BindingFlags flags, bool includeParentPrivate) =>
        Cache<PropertyInfo>.Get(type, flags, includeParentPrivate, GetAllProperties);

    public static IReadOnlyList<MethodInfo> GetAllMethods_Cached(Type? type, BindingFlags flags, bool includeParentPrivate) =>
        Cache<MethodInfo>.Get(type, flags, includeParentPrivate, GetAllMethods);

    public static IReadOnlyList<MemberInfo> GetAllMembers_Cached(Type? type, BindingFlags flags, bool includeParentPrivate) =>
        Cache<MemberInfo>.Get(type, flags, includeParentPrivate, GetAllMembers);

    public static IReadOnlyList<MemberInfo> GetMembers_Cached(Type? type, string name, BindingFlags flags, bool includeParentPrivate)
    {
        var key = (type, flags, includeParentPrivate, name);
        if (!CachedMemberInfosWithName.TryGetValue(key, out List<MemberInfo>? members))
            CachedMemberInfosWithName[key] = members = GetMembers(type, name, flags, includeParentPrivate);
        return members;
    }

    private static readonly Dictionary<(Type?, BindingFlags, bool, string), List<MemberInfo>> CachedMemberInfosWithName = [];

    private static class Cache<T> where T : MemberInfo
    {
        private static readonly Dictionary<(Type?, BindingFlags, bool), List<T>> Lists = [];

        public static List<T> Get(
            Type? type, BindingFlags flags, bool includeParentPrivate, Func<Type?, BindingFlags, bool, List<T>> collect)
        {
            var key = (type, flags, includeParentPrivate);
            if (!Lists.TryGetValue(key, out List<T>? list)) Lists[key] = list = collect(type, flags, includeParentPrivate);
            return list;
        }
    }

    private static List<T> Collect<T>(Type? type, BindingFlags flags, bool includeParentPrivate, Func<Type, BindingFlags, T[]> list)
        where T : MemberInfo
    {
        if (type == null) return [];
        List<T> members = [.. list(type, flags)];
        if (!includeParentPrivate) return members;
        BindingFlags hidden = flags & ~BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (Type? parent = type.BaseType; parent != null; parent = parent.BaseType)
            members.AddRange(list(parent, hidden).Where(IsMemberInfoPrivate));
        return members;
    }
}
