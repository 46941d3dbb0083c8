using System.Linq.Expressions;
using System.Reflection;

namespace KZRA.Core.Reflection;

/// <summary>Compiles the access to one instance member, for those who need it very often.</summary>
public static class ReflectionMemberInfoUtils
{
    /// <summary>Takes the object, and for a method its arguments. Null for events.</summary>
    public static Delegate? CreateGetterDelegate(MemberInfo? memberInfo)
    {
        if (memberInfo is not FieldInfo field) return CreateCall(memberInfo is PropertyInfo property ? property.GetMethod : memberInfo);
        ParameterExpression owner = Expression.Parameter(field.DeclaringType!);
        return Expression.Lambda(Expression.Field(owner, field), owner).Compile();
    }

    /// <summary>Takes the object and the value, or the arguments of a method. Null for events.</summary>
    public static Delegate? CreateSetterDelegate(MemberInfo? memberInfo)
    {
        if (memberInfo is not FieldInfo field) return CreateCall(memberInfo is PropertyInfo property ? property.SetMethod : memberInfo);
        ParameterExpression owner = Expression.Parameter(field.DeclaringType!), value = Expression.Parameter(field.FieldType);
        Expression assignment = Expression.Assign(Expression.Field(owner, field), value);
        return Expression.Lambda(Expression.Block(typeof(void), assignment), owner, value).Compile();
    }

    private static Delegate? CreateCall(MemberInfo? member)
    {
        if (member is not MethodInfo method) return null;
        ParameterExpression owner = Expression.Parameter(method.DeclaringType!);
        ParameterExpression[] arguments = [.. method.GetParameters().Select(p => Expression.Parameter(p.ParameterType))];
        return Expression.Lambda(Expression.Call(owner, method, arguments), [owner, .. arguments]).Compile();
    }
}
