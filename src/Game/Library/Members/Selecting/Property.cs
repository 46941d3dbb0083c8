namespace Varrow;

/// <summary>The properties of a data class that hold a certain kind of value.</summary>
public static class Property<TContainer, TProperty>
{
    public static IEnumerable<string> Properties { get; } =
    [
        .. typeof(TContainer).GetProperties(ReflectionUtils.CommonBindings)
            .Where(static property => typeof(TProperty).IsAssignableFrom(property.PropertyType)).Select(static property => property.Name),
    ];
}
