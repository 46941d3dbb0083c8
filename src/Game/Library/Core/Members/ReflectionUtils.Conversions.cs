using System.Reflection;

namespace KZRA.Core;

public static partial class ReflectionUtils
{
    /// <summary>Whether one of the two types declares an implicit conversion from the first to the second.</summary>
    public static bool HasImplicitConversion(Type baseType, Type targetType) =>
        DeclaresConversion(baseType, baseType, targetType) || DeclaresConversion(targetType, baseType, targetType);

    private static bool DeclaresConversion(Type declarer, Type from, Type to)
    {
        foreach (MethodInfo method in declarer.GetMethods(BindingFlags.Public | BindingFlags.Static))
            if (method.Name == "op_Implicit" && method.ReturnType == to && method.GetParameters()[0].ParameterType == from) return true;
        return false;
    }
}
