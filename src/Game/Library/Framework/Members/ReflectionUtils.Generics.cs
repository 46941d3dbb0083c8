public static partial class ReflectionUtils
{
    /// <summary>
    /// The type itself or its nearest base class that is made from the generic one: <c>View&lt;Order></c> for
    /// <c>OrderView</c> and <c>View&lt;></c>. Interfaces don't count.
    /// </summary>
    public static Type? GetGenericType(Type? type, Type genericDefinitionType)
    {
        for (Type? at = type; at != null; at = at.BaseType)
            if (at.IsConstructedGenericType && at.GetGenericTypeDefinition() == genericDefinitionType) return at;
        return null;
    }

    public static bool IsOfGenericType(Type? type, Type genericType) => GetGenericType(type, genericType) != null;

    /// <summary>What the class is closed over: <c>Order</c> for <c>OrderView</c> and <c>View&lt;></c>.</summary>
    public static Type? GetGenericArgument(Type? type, Type genericType) => GetGenericArguments(type, genericType)?[0];

    public static Type[]? GetGenericArguments(Type? type, Type genericType) => GetGenericType(type, genericType)?.GetGenericArguments();
}
