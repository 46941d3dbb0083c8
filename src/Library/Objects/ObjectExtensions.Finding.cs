using Engine;

namespace KZRA.Core;

/// <summary>What components often need of their object and its neighbours.</summary>
public static partial class ObjectExtensions
{
    // The caller's field keeps what was found. A single thing is looked for again when it is gone, a list never.

    /// <summary>The first match here or below.</summary>
    public static T? AutoGetAndCache<T>(this SceneComponent? o, ref T? t, bool includeInactive = false) where T : class
    {
        if (o.Exists() && !t.Exists()) t = o.GetInChildren<T>(includeInactive);
        return t;
    }

    /// <summary>All matches on the object and below it.</summary>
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

    /// <summary>All matches, those in parents with the nearest first.</summary>
    public static T[] AutoGet<T>(this SceneComponent o, GetDir dir = GetDir.Self, bool includeInactive = false)
        where T : class => dir switch
    {
        GetDir.Child => [.. o.Object.GetAllInChildren<T>(includeInactive)],
        GetDir.Parent => [.. o.Object.GetAllInParents<T>(includeInactive)],
        _ => [.. o.Object.GetAll<T>()],
    };

    /// <inheritdoc cref="TransformExtensions.GetOrCreateChildTransform"/>
    public static Transform GetOrCreateChildTransform(this SceneComponent component, string name) =>
        component.Transform.GetOrCreateChildTransform(name);
}
