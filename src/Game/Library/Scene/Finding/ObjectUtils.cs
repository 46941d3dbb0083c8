using Engine;

namespace OstrelExtra;

/// <summary>Finds and measures scene objects.</summary>
public static partial class ObjectUtils
{
    /// <summary>The object itself or that of a component; null for anything else.</summary>
    public static SceneObject? GetGameObject(object? obj) => obj as SceneObject ?? (obj as SceneComponent)?.Object;

    /// <summary>All in the active scene, inactive ones too.</summary>
    public static IEnumerable<T> GetSceneObjectsOfType<T>() where T : class => Scenes.Active.Roots.SelectMany(root => root.GetAllInChildren<T>(includeInactive: true));
}
