using Engine;
using GameFrameworkV1;

namespace Brackwen;

public static class AssetContentSortUtils
{
    /// <summary>Moves whoever depends on others behind them. All others keep their order.</summary>
    public static void SortByLifecycleDependency(List<IAssetContent> contents)
    {
        List<(IAssetContent Content, List<IAssetContent> Dependencies)> dependent = [];
        foreach (IAssetContent content in contents)
            if (content is IAssetContentWithLifecycleDependency known && GetDependencies(known) is { Count: > 0 } dependencies)
                dependent.Add((content, dependencies));

        // Without a loop, each pass brings at least one content to its final place.
        for (int pass = 0; pass < contents.Count; pass++)
            if (!MoveBehindDependencies(contents, dependent)) return;
        if (dependent.Count == 0) return;
        throw new InvalidOperationException(
            $"Failed to sort contents (x{contents.Count}) properly by dependencies. There's probably a looped dependency somewhere.");
    }

    private static List<IAssetContent> GetDependencies(IAssetContentWithLifecycleDependency content)
    {
        List<IAssetContent> dependencies = [.. content.GetDependencies()];
        if (dependencies.TrueForAll(static dependency => dependency.Exists())) return dependencies;
        string message = $"{content} having null dependency: {string.Join(", ", dependencies)}";
        Log.Error(message, content);
        throw new InvalidOperationException(message);
    }

    /// <returns>Whether anything moved.</returns>
    private static bool MoveBehindDependencies(List<IAssetContent> contents, List<(IAssetContent, List<IAssetContent>)> dependent)
    {
        bool hasMoved = false;
        foreach ((IAssetContent content, List<IAssetContent> dependencies) in dependent)
        {
            int index = contents.IndexOf(content), last = -1;
            foreach (IAssetContent dependency in dependencies) last = Math.Max(last, contents.IndexOf(dependency));
            if (last < index) continue;
            contents.RemoveAt(index);
            contents.Insert(last, content);
            hasMoved = true;
        }
        return hasMoved;
    }
}
