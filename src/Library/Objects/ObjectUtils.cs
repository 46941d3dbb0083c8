using System.Diagnostics.CodeAnalysis;
using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>Finds, names and measures scene objects.</summary>
public static partial class ObjectUtils
{
    /// <summary>The object itself or that of a component; null for anything else.</summary>
    public static SceneObject? GetGameObject(object? obj) => obj as SceneObject ?? (obj as SceneComponent)?.Object;

    /// <summary>Finds the scene object of a component or an object, if it still exists.</summary>
    public static bool TryGetGameObject(object? o, [NotNullWhen(true)] out SceneObject? go) => (go = GetGameObject(o.OrNull())) != null;

    /// <summary>Shows or hides an object, or switches a component. False for anything else.</summary>
    public static bool TrySwitch(EngineObject? thing, bool on)
    {
        if (thing is SceneObject whole) whole.Active = on;
        else if (thing is SceneComponent component) component.Enabled = on;
        else return false;
        return true;
    }

    /// <summary>The thing itself, its object or a component beside it, whichever is of the wanted type; else null.</summary>
    public static T? GetAs<T>(EngineObject? thing) where T : class => GetAs(thing, typeof(T)) as T;

    /// <inheritdoc cref="GetAs{T}"/>
    public static EngineObject? GetAs(EngineObject? thing, Type type)
    {
        if (thing.Exists() && type.IsInstanceOfType(thing)) return thing;
        if (!TryGetGameObject(thing, out SceneObject? owner)) return null;
        return type.IsInstanceOfType(owner) ? owner : owner.Get(type);
    }

    /// <summary>All in the active scene, inactive ones too.</summary>
    public static IEnumerable<T> GetSceneObjectsOfType<T>() where T : class =>
        Scenes.Active.Roots.SelectMany(root => root.GetAllInChildren<T>(includeInactive: true));

    /// <summary>The first in the active scene, inactive or not.</summary>
    public static T? GetSceneObjectOfType<T>() where T : class => GetSceneObjectsOfType<T>().FirstOrDefault();

    /// <summary>The names from the top of the scene down to an object, with slashes between them.</summary>
    public static string BuildSceneObjectPath(Transform t) =>
        t.GetPathFrom(t.Object.Root.Transform, includeRoot: true, includeChild: true)!;
}
