using System.Linq.Expressions;
using System.Reflection;
using KZRA.Core.Poolings;

namespace KZRA.Core;

public static partial class ReflectionUtils
{
    /// <summary>What a field or property holds or a method answers.</summary>
    public static object? GetMemberInfoValue(MemberInfo? memberInfo, object? target, object?[]? paramss = null) => memberInfo switch
    {
        MethodInfo method => method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, paramss, null),
        FieldInfo field => field.GetValue(target),
        PropertyInfo property => property.GetValue(target, BindingFlags.DoNotWrapExceptions, null, null, null),
        _ => null,
    };

    /// <summary>Writes a field or property, or calls a method with the value. A property without a setter stays as it is.</summary>
    public static void SetMemberInfoValue(MemberInfo? memberInfo, object? target, object? value)
    {
        switch (memberInfo)
        {
            case MethodInfo method:
                object?[] arguments = ArrayPool<object?>.Get(1);
                arguments[0] = value;
                method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
                ArrayPool<object?>.Release(arguments);
                break;
            case FieldInfo field:
                field.SetValue(target, value);
                break;
            case PropertyInfo { CanWrite: true } property:
                property.SetValue(target, value, BindingFlags.DoNotWrapExceptions, null, null, null);
                break;
        }
    }

    /// <summary>
    /// A callback for an event whose kind is only known while the game runs: it ignores what it is told and calls the method.
    /// </summary>
    public static Delegate CreateBridgeDelegate(Type delegateType, MethodInfo methodToCall, object? owner)
    {
        ParameterInfo[] parameters = delegateType.GetMethod("Invoke")!.GetParameters();
        IEnumerable<ParameterExpression> told = parameters.Select(p => Expression.Parameter(p.ParameterType));
        Expression call = Expression.Call(methodToCall.IsStatic ? null : Expression.Constant(owner), methodToCall);
        return Expression.Lambda(delegateType, call, told).Compile();
    }
}
