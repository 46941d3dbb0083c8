/*
 * Filters the components of a scene object, or those found through its children, by a generic
 * class. The public methods share the test from IsMadeFrom, which has ReflectionUtils search each
 * component's class and its base classes.
 */
using Engine;

namespace Varrow;

/// <summary>Finds components by the generic class that their own was made from, such as <c>typeof(View&lt;>)</c>.</summary>
public static class ComponentExtensions
{
    public static List<SceneComponent> GetGenericComponents(this SceneObject @object, Type genericType) =>
        [.. @object.Components.Where(IsMadeFrom(genericType))];

    public static List<SceneComponent> GetGenericComponentsInChildren(this SceneObject @object, Type genericType, bool includeInactive = false) =>
        [.. @object.GetAllInChildren<SceneComponent>(includeInactive).Where(IsMadeFrom(genericType))];

    public static SceneComponent? GetGenericComponent(this SceneObject @object, Type genericType) =>
        @object.Components.FirstOrDefault(IsMadeFrom(genericType));

    /// <summary>
    /// Needs the open definition: a closed type such as View&lt;Order&gt; equals no definition and
    /// so matches nothing.
    /// </summary>
    private static Func<SceneComponent, bool> IsMadeFrom(Type genericType) =>
        component => ReflectionUtils.IsOfGenericType(component.GetType(), genericType);
}
