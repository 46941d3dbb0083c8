using Engine;

namespace KZRA.Core;

public static partial class TransformExtensions
{
    /// <summary>The first object of that name or path at any depth: all below one child comes before the next.</summary>
    public static Transform? FindDeep(this Transform aParent, string aName)
    {
        if (aParent.Find(aName) is { } near) return near;
        foreach (Transform child in aParent.Children)
            if (child.FindDeep(aName) is { } found) return found;
        return null;
    }

    /// <summary>Calls for an object and all below it.</summary>
    public static void DoDeep(this Transform aParent, Action<Transform>? action, bool parentFirst = true)
    {
        if (action == null) return;
        if (parentFirst) action(aParent);
        for (int i = 0; i < aParent.Children.Count; i++) aParent.Children[i].DoDeep(action, parentFirst);
        if (!parentFirst) action(aParent);
    }

    /// <summary>Destroys the children, or those that fit, from the last to the first.</summary>
    /// <param name="immediate">Inside the call; otherwise they stay until the frame's end.</param>
    public static void ClearChildren(this Transform t, bool immediate = false, Predicate<Transform>? pred = null)
    {
        for (int i = t.Children.Count - 1; i >= 0; i--)
            if (pred?.Invoke(t.Children[i]) != false) Destroy(t.Children[i].Object, immediate);
    }

    /// <summary>Destroys every object here and below that has such a component.</summary>
    public static void ClearChildrenOfType<T>(this Transform t, bool immediate = false) where T : SceneComponent
    {
        List<T> found = Lend<List<T>>.Take();
        t.Object.GetAllInChildren(found, includeInactive: true);
        for (int i = found.Count - 1; i >= 0; i--) Destroy(found[i].Object, immediate);
        Lend<List<T>>.Return(found);
    }

    private static void Destroy(SceneObject thing, bool immediate)
    {
        if (immediate) thing.DestroyNow();
        else thing.Destroy();
    }

    /// <summary>The names on the way down to a child, with slashes between them; null if it does not stand below.</summary>
    public static string? GetPathFrom(this Transform? child, Transform? parent, bool includeRoot, bool includeChild)
    {
        if (child == null || parent == null || !child.IsBelow(parent)) return null;
        List<string> names = Lend<List<string>>.Take();
        for (Transform at = child; at != parent; at = at.Parent!)
            if (at != child || includeChild) names.Add(at.Name);
        if (includeRoot) names.Add(parent.Name);
        names.Reverse();
        string path = string.Join('/', names);
        Lend<List<string>>.Return(names);
        return path;
    }

    /// <summary>How many steps a child stands below a parent; −1 if it does not.</summary>
    public static int GetDepthFrom(this Transform? child, Transform? parent)
    {
        int depth = 0;
        for (Transform? at = child; at != null && parent != null; at = at.Parent, depth++)
            if (at == parent) return depth;
        return -1;
    }

    /// <summary>The child of that name or path; if there is none, a new one in the same place as its parent.</summary>
    public static Transform GetOrCreateChildTransform(this Transform tParent, string name)
    {
        if (tParent.Find(name) is { } known) return known;
        Transform child = (tParent is UiRect ? SceneObject.NewRect(name, tParent.Object) : new(name, tParent.Object)).Transform;
        child.ResetToIdentity();
        return child;
    }

    /// <summary>Every object from here down with its path.</summary>
    public static Dictionary<Transform, string> GetChildPathDictionary(
        this Transform transform, string separator = "/", bool appendRoot = false)
    {
        Dictionary<Transform, string> paths = [];
        transform.DoDeep(one =>
        {
            string before = one == transform ? "" : paths[one.Parent!], name = one == transform && !appendRoot ? "" : one.Name;
            paths[one] = before == "" ? name : before + separator + name;
        });
        return paths;
    }
}
