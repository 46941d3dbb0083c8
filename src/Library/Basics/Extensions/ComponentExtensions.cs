using Engine;

namespace Varrow;

/// <summary>Finds components by the generic class that theirs closes, such as a view of any data.</summary>
public static class ComponentExtensions
{
    public static IEnumerable<SceneComponent> GetGenericComponents(this SceneObject @object, Type genericType) =>
        @object.GetAll<SceneComponent>().Where(component => ReflectionUtils.IsOfGenericType(component.GetType(), genericType));

    public static IEnumerable<SceneComponent> GetGenericComponentsInChildren(
        this SceneObject @object, Type genericType, bool includeInactive) =>
        @object.GetAllInChildren<SceneComponent>(includeInactive)
            .Where(component => ReflectionUtils.IsOfGenericType(component.GetType(), genericType));

    /// <summary>The first; null if there is none.</summary>
    public static SceneComponent? GetGenericComponent(this SceneObject @object, Type genericType) =>
        @object.GetGenericComponents(genericType).FirstOrDefault();
}
