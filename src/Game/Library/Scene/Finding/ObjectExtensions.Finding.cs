using Engine;

namespace KZRA.Core;

/// <summary>What components often need of their object and its neighbours.</summary>
public static partial class ObjectExtensions
{
    // With a cache: the caller's field keeps what was found. A single thing is looked for again when it is gone, a list never.

    /// <summary>The first match here or below.</summary>
    public static T? AutoGetAndCache<T>(this SceneComponent? o, ref T? t, bool includeInactive = false) where T : class
    {
        if (o.Exists() && !t.Exists()) t = o.GetInChildren<T>(includeInactive);
        return t;
    }

    /// <summary>All matches here and below.</summary>
    public static T[] AutoGetAndCache<T>(this SceneComponent? o, ref T[]? ts, bool includeInactive = false) where T : class
    {
        if (o.Exists()) ts ??= o.AutoGet<T>(GetDir.Child, includeInactive);
        return ts ?? [];
    }

    /// <summary>The nearest match here or above.</summary>
    public static T? AutoGetParentAndCache<T>(this SceneComponent? o, ref T? t, bool includeInactive = false) where T : class
    {
        if (o.Exists() && !t.Exists()) t = o.GetInParents<T>(includeInactive);
        return t;
    }

    /// <summary>All matches here and above, the nearest first.</summary>
    public static T[] AutoGetParentAndCache<T>(this SceneComponent? o, ref T[]? ts, bool includeInactive = false) where T : class
    {
        if (o.Exists()) ts ??= o.AutoGet<T>(GetDir.Parent, includeInactive);
        return ts ?? [];
    }

    /// <summary>What the getter makes of it the first time.</summary>
    public static T AutoIEAndCache<T>(this object o, ref T? l, Func<T> getter) where T : class => l ??= getter();

    // Without one

    /// <summary>The first match.</summary>
    public static void AutoGet<T>(this SceneComponent o, out T? target, GetDir dir = GetDir.Self, bool includeInactive = false) where T : class => target = dir switch
    {
        GetDir.Child => o.GetInChildren<T>(includeInactive),
        GetDir.Parent => o.GetInParents<T>(),
        _ => o.Get<T>(),
    };

    /// <summary>All matches.</summary>
    public static T[] AutoGet<T>(this SceneComponent o, GetDir dir = GetDir.Self, bool includeInactive = false) where T : class => dir switch
    {
        GetDir.Child => [.. o.Object.GetAllInChildren<T>(includeInactive)],
        GetDir.Parent => [.. o.Object.GetAllInParents<T>(includeInactive)],
        _ => [.. o.Object.GetAll<T>()],
    };

    /// <summary>The first match on an active object of any scene.</summary>
    public static void AutoFind<T>(this SceneComponent o, out T? target) where T : class => target = Scenes.FindComponent<T>();

    /// <summary>All matches on active objects of all scenes.</summary>
    public static void AutoFind<T>(this SceneComponent o, out T[] targets) where T : class => targets = [.. Scenes.FindComponents<T>()];

    public static T GetOrAddComponent<T>(this SceneObject go) where T : SceneComponent, new() => go.GetOrAdd<T>();

    /// <inheritdoc cref="TransformExtensions.GetOrCreateChildTransform"/>
    public static Transform GetOrCreateChildTransform(this SceneComponent component, string name) => component.Transform.GetOrCreateChildTransform(name);
}
