using System.Reflection;

namespace Varrow;

public static class TagDataHelper
{
    /// <summary>The properties of a data class that feed inner views.</summary>
    public static IReadOnlyList<(PropertyInfo Property, Attribute Attribute)> GetTaggedProperties(Type dataType) =>
        OptimizedReflectionUtils.GetInstanceAttributedProperties(dataType, typeof(SubviewDataAttribute));
}
