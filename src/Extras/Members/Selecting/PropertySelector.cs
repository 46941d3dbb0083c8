using System.Reflection;
using Engine;

namespace Varrow;

/// <summary>A property of a data class that an author chose among the marked ones.</summary>
public class PropertySelector<TContainer, TProperty>
{
    public string name = "";
    private PropertyInfo? _property;

    public static IReadOnlyList<(PropertyInfo Property, PropertyIdentifierAttribute Attribute)> Pairs { get; } =
        ReflectionUtils.GetInstanceAttributedProperties<PropertyIdentifierAttribute>(typeof(TContainer));

    public static IEnumerable<string> Identifiers => Pairs.Select(IdentifierOf);

    /// <summary>Null, and an error line, if there is none of that name.</summary>
    public PropertyInfo? Property
    {
        get
        {
            _property ??= Pairs.FirstOrDefault(pair => IdentifierOf(pair) == name).Property;
            if (_property == null) Log.Error($"Property {name} not found in {typeof(TContainer)}");
            return _property;
        }
    }

    private static string IdentifierOf((PropertyInfo Property, PropertyIdentifierAttribute Attribute) pair) =>
        pair.Attribute.name ?? pair.Property.Name;
}

/// <summary>The properties of a data class that hold a certain kind of value.</summary>
public static class Property<TContainer, TProperty>
{
    public static IEnumerable<string> Properties { get; } =
    [
        .. typeof(TContainer).GetProperties(ReflectionUtils.CommonBindings)
            .Where(static property => typeof(TProperty).IsAssignableFrom(property.PropertyType)).Select(static property => property.Name),
    ];
}
