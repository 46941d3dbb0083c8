using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Finds members by name, private ones and those of base classes included.</summary>
public static class Members
{
    private const BindingFlags Declared =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Thousands of bindings ask for the same few.</summary>
    [Knowledge] private static readonly ConcurrentDictionary<(Type, string), PropertyInfo?> Properties = [];

    public static FieldInfo? Field(Type type, string name) => Find(type, t => t.GetField(name, Declared));

    public static PropertyInfo? Property(Type type, string name) => Properties.GetOrAdd((type, name), static key => Find(key.Item1,
        t => t.GetMember(key.Item2, MemberTypes.Property, Declared).Cast<PropertyInfo>().FirstOrDefault(p => p.GetIndexParameters().Length == 0)));

    /// <summary>All methods of a name that take values of known types, those of the most derived class first.</summary>
    public static IEnumerable<MethodInfo> Methods(Type type, string name)
    {
        foreach (Type at in Declarers(type))
            foreach (MethodInfo method in at.GetMember(name, MemberTypes.Method, Declared).Cast<MethodInfo>())
                if (!method.IsGenericMethod) yield return method;
    }

    /// <summary>Every name that a reference to a member could mean, for messages about wrong ones.</summary>
    public static IEnumerable<string> Names(Type type)
    {
        foreach (Type at in Declarers(type))
            foreach (MemberInfo member in at.GetMembers(Declared))
                if (member is FieldInfo or PropertyInfo or MethodInfo { IsSpecialName: false } && !member.Name.Contains('<'))
                    yield return member.Name;
    }

    /// <summary>The methods that someone can have meant to call.</summary>
    public static IEnumerable<string> MethodNames(Type type)
    {
        for (Type? at = type; at != null && at != typeof(object); at = at.BaseType)
            foreach (MethodInfo method in at.GetMethods(Declared))
                if (method is { IsSpecialName: false, IsGenericMethod: false } && !method.Name.Contains('<')
                    && method.GetParameters().Skip(1).All(p => p.IsOptional)) yield return method.Name;
    }

    private static T? Find<T>(Type type, Func<Type, T?> find) where T : class
    {
        foreach (Type at in Declarers(type))
            if (find(at) is { } found) return found;
        return null;
    }

    /// <summary>A class and its bases, or an interface and those it extends.</summary>
    private static IEnumerable<Type> Declarers(Type type)
    {
        if (type.IsInterface) return type.GetInterfaces().Prepend(type);
        List<Type> line = [];
        for (Type? at = type; at != null; at = at.BaseType) line.Add(at);
        return line;
    }
}
