using Engine;
using KZRA.Core;

namespace OstrelExtra.Composition;

/// <summary>Finds things in trees of contents. Where a type is asked for, what derives from it fits too.</summary>
public static class IComposableUtils
{
    /// <summary>The children of everyone who has none.</summary>
    public static readonly IReadOnlyList<IComposable> EmptyCompositions = [];

    /// <summary>The first child of the type.</summary>
    public static IComposable? GetChild(this IComposable i, Type type)
    {
        foreach (IComposable child in i.Children)
            if (type.IsInstanceOfType(child)) return child;
        return null;
    }

    /// <inheritdoc cref="GetChild(IComposable, Type)"/>
    public static T? GetChild<T>(this IComposable i) where T : class => GetChild(i, typeof(T)) as T;

    public static bool HasChild(this IComposable i, Type type) => GetChild(i, type) != null;

    public static bool HasChild<T>(this IComposable i) where T : class => HasChild(i, typeof(T));

    public static IEnumerable<IComposable> GetChildren(this IComposable i, Type type) => i.Children.Where(type.IsInstanceOfType);

    public static IEnumerable<T> GetChildren<T>(this IComposable i) where T : class => i.Children.OfType<T>();

    public static IComposable? GetNearestParent(this IComposable i, Type type)
    {
        IComposable? at = i.Parent;
        while (at != null && !type.IsInstanceOfType(at)) at = at.Parent;
        return at;
    }

    public static T? GetNearestParent<T>(this IComposable i) where T : class => GetNearestParent(i, typeof(T)) as T;

    /// <summary>The match nearest the top.</summary>
    public static IComposable? GetFarthestParent(this IComposable i, Type type)
    {
        IComposable? farthest = null;
        for (IComposable? at = i.Parent; at != null; at = at.Parent)
            if (type.IsInstanceOfType(at)) farthest = at;
        return farthest;
    }

    public static T? GetFarthestParent<T>(this IComposable i) where T : class => GetFarthestParent(i, typeof(T)) as T;

    /// <summary>The nearest first.</summary>
    public static IEnumerable<IComposable> GetParents(this IComposable i, Type type)
    {
        for (IComposable? at = i.Parent; at != null; at = at.Parent)
            if (type.IsInstanceOfType(at)) yield return at;
    }

    public static IEnumerable<T> GetParents<T>(this IComposable i) where T : class => GetParents(i, typeof(T)).Cast<T>();

    /// <summary>Everything below, each content before its children, and once however often it is listed.</summary>
    public static IEnumerable<IComposable> Iterate(this IComposable? parent)
    {
        foreach ((IComposable node, _) in Walk(parent)) yield return node;
    }

    /// <summary>Like <see cref="Iterate"/>, with the depth: 1 for the children.</summary>
    public static void Propagate(this IComposable? parent, Action<IComposable, int>? action)
    {
        if (action == null) return;
        foreach ((IComposable node, int depth) in Walk(parent)) action(node, depth);
    }

    /// <summary>Finds a type by its full name; null if there is no such type.</summary>
    public static Type? FindTypeByName(string? s) => TypeUtils.GetType(s);

    private static IEnumerable<(IComposable Node, int Depth)> Walk(IComposable? parent)
    {
        if (!parent.Exists()) yield break;
        HashSet<IComposable> passed = Lend<HashSet<IComposable>>.Take();
        Stack<(IReadOnlyList<IComposable> Nodes, int Next)> open = Lend<Stack<(IReadOnlyList<IComposable>, int)>>.Take();
        try
        {
            open.Push((parent.Children, 0));
            while (open.TryPop(out var level))
            {
                if (level.Next == level.Nodes.Count) continue;
                IComposable node = level.Nodes[level.Next];
                open.Push((level.Nodes, level.Next + 1));
                if (!node.Exists() || !passed.Add(node)) continue;
                yield return (node, open.Count);
                open.Push((node.Children, 0));
            }
        }
        finally
        {
            Lend<HashSet<IComposable>>.Return(passed);
            Lend<Stack<(IReadOnlyList<IComposable>, int)>>.Return(open);
        }
    }
}
