using System.Reflection;

namespace KZRA.Core;

public static partial class ReflectionUtils
{
    public static bool IsMemberInfoStatic(MemberInfo? mi) => mi switch
    {
        FieldInfo field => field.IsStatic,
        MethodBase method => method.IsStatic,
        PropertyInfo property => (property.GetMethod ?? property.SetMethod)!.IsStatic,
        EventInfo @event => @event.AddMethod?.IsStatic == true,
        _ => false,
    };

    /// <summary>A property is private if both its accessors are; an event never is.</summary>
    public static bool IsMemberInfoPrivate(MemberInfo? mi) => mi switch
    {
        FieldInfo field => field.IsPrivate,
        MethodBase method => method.IsPrivate,
        PropertyInfo property => property is { GetMethod.IsPrivate: true, SetMethod.IsPrivate: true },
        _ => false,
    };

    /// <summary>Whether the member is public. For properties, one public accessor is enough.</summary>
    public static bool IsMemberInfoPublic(MemberInfo? mi) => mi switch
    {
        FieldInfo field => field.IsPublic,
        MethodBase method => method.IsPublic,
        PropertyInfo property => property.GetMethod?.IsPublic == true || property.SetMethod?.IsPublic == true,
        EventInfo @event => @event.AddMethod?.IsPublic == true || @event.RemoveMethod?.IsPublic == true,
        _ => false,
    };

    /// <summary>What reading the member gives.</summary>
    public static Type? GetMemberInfoReturnType(MemberInfo? memberInfo) => memberInfo switch
    {
        MethodInfo method => method.ReturnType,
        FieldInfo field => field.FieldType,
        PropertyInfo property => property.PropertyType,
        EventInfo @event => @event.EventHandlerType,
        _ => null,
    };

    /// <summary>What the member can be written with: a method takes it as its only argument.</summary>
    public static Type? GetMemberInfoSetType(MemberInfo? memberInfo) => memberInfo switch
    {
        MethodInfo method => method.GetParameters() is [ParameterInfo only] ? only.ParameterType : null,
        FieldInfo field => field.FieldType,
        PropertyInfo property => property.PropertyType,
        _ => null,
    };

    public static bool CanMemberInfoSetWithType(MemberInfo? memberInfo, Type t) =>
        GetMemberInfoSetType(memberInfo)?.IsAssignableFrom(t) == true;

    /// <summary>Whether the type, a base class or an interface of it is made from a generic one.</summary>
    public static bool IsAssignableToGenericType(Type givenType, Type genericType)
    {
        for (Type? at = givenType; at != null; at = at.BaseType)
            if (IsMadeFrom(at)) return true;
        return givenType.GetInterfaces().Any(IsMadeFrom);

        bool IsMadeFrom(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == genericType;
    }

    /// <summary>The type itself or its nearest base class with generic arguments.</summary>
    public static Type? GetTypeWithGenericArgs(Type? type)
    {
        while (type != null && type.GetGenericArguments().Length == 0) type = type.BaseType;
        return type;
    }

    /// <summary>Whether one of the two types declares an implicit conversion from the first to the second.</summary>
    public static bool HasImplicitConversion(Type baseType, Type targetType) => FindConversion(baseType, targetType) != null;

    /// <summary>The value as it fits into a member of that type, if there is an implicit conversion; else the value itself.</summary>
    public static object? ConvertImplicitly(object? value, Type? type) =>
        value == null || type == null || type.IsInstanceOfType(value) || FindConversion(value.GetType(), type) is not { } conversion
            ? value
            : conversion.Invoke(null, [value]);

    private static MethodInfo? FindConversion(Type from, Type to) => ConversionIn(from, from, to) ?? ConversionIn(to, from, to);

    private static MethodInfo? ConversionIn(Type declarer, Type from, Type to)
    {
        foreach (MethodInfo method in declarer.GetMethods(BindingFlags.Public | BindingFlags.Static))
            if (method.Name == "op_Implicit" && method.ReturnType == to && method.GetParameters()[0].ParameterType == from) return method;
        return null;
    }
}
