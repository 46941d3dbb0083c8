using System.Reflection;

namespace Engine;

/// <summary>The static fields of all classes that are known, except for constants.</summary>
internal static class StaticFields
{
    private const BindingFlags Own = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    [Knowledge] private static FieldInfo[] _all = [];
    private static int _typesSeen;

    public static IReadOnlyList<FieldInfo> All
    {
        get
        {
            if (TypeCatalog.All.Count == _typesSeen) return _all;
            _typesSeen = TypeCatalog.All.Count;
            // The statics of a generic class belong to each of its uses, and nobody lists those.
            return _all = [.. TypeCatalog.All.Where(static type => !type.ContainsGenericParameters)
                .SelectMany(static type => type.GetFields(Own)).Where(static member => !member.IsLiteral)];
        }
    }
}
