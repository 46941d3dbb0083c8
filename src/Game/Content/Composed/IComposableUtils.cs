using KZRA.Core;

namespace OstrelExtra.Composition;

/// <summary>Finds things in trees of contents.</summary>
public static class IComposableUtils
{
    /// <summary>The first child of the type.</summary>
    public static IComposable? GetChild(this IComposable i, Type type)
    {
        foreach (IComposable child in i.Children)
            if (type.IsInstanceOfType(child)) return child;
        return null;
    }

    public static IEnumerable<IComposable> GetChildren(this IComposable i, Type type) => i.Children.Where(type.IsInstanceOfType);

    public static Type? FindTypeByName(string? s) => TypeUtils.GetType(s);
}
