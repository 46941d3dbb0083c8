using System.Reflection;
using Engine;

namespace KZRA.Core;

/// <remarks>For lists in which developers pick a member.</remarks>
public static partial class ReflectionUtils
{
    public static bool IsPropertyNiceToRead(PropertyInfo prop) =>
        prop.GetIndexParameters().Length == 0 && !prop.IsDefined(typeof(ObsoleteAttribute));

    /// <summary>False for what is outdated, made by the compiler or needs more than one argument.</summary>
    public static bool IsMemberInfoNiceToSee(MemberInfo? mi) => mi?.IsDefined(typeof(ObsoleteAttribute)) != true && mi switch
    {
        MethodInfo method => method.GetParameters().Length <= 1 && !IsOpen(method) && !IsAccessor(method),
        PropertyInfo property => property.GetIndexParameters().Length == 0,
        FieldInfo field => !field.Name.EndsWith("_BackingField", StringComparison.Ordinal),
        _ => true,
    };

    /// <summary>What an event or a callback type tells: <c>&lt;Single,Int32></c>; what a function type answers stands behind.</summary>
    public static string GetParamsAndReturnString(Type type, bool fullName) =>
        typeof(Delegate).IsAssignableFrom(type) && type.GetMethod(nameof(Action.Invoke)) is { } call
            ? GetParamsAndReturnString(call, fullName)
            : _GetParamsAndReturnString(GetTypeWithGenericArgs(type)?.GetGenericArguments() ?? [], null, fullName);

    /// <summary>What a method takes and answers: <c>&lt;Single> - Boolean</c>.</summary>
    public static string GetParamsAndReturnString(MethodInfo mi, bool fullName) =>
        _GetParamsAndReturnString(mi.GetParameters().Select(parameter => parameter.ParameterType), mi.ReturnType, fullName);

    public static string GetParamsAndReturnString(Delegate del, bool fullName) => GetParamsAndReturnString(del.Method, fullName);

    public static string GetParamsAndReturnString(DesignerEventBase ueb, bool fullName) =>
        GetParamsAndReturnString(ueb.GetType(), fullName);

    private static string _GetParamsAndReturnString(IEnumerable<Type> types, Type? returnType, bool fullName)
    {
        string parameters = string.Join(',', types.Select(NameOf));
        if (parameters.Length > 0) parameters = $"<{parameters}>";
        return returnType == null || returnType == typeof(void) ? parameters : $"{parameters} - {NameOf(returnType)}";

        string NameOf(Type type) => fullName ? type.FullName ?? type.Name : type.Name;
    }

    private static bool IsOpen(MethodInfo method) => method.IsGenericMethod || method.ContainsGenericParameters;

    private static bool IsAccessor(MethodInfo method) => method is { IsSpecialName: true, Name: ['g' or 's', 'e', 't', '_', ..] };
}
