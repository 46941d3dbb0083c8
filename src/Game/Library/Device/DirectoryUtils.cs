namespace Varrow;

public static class DirectoryUtils
{
    /// <summary>The folder that holds it, the one that holds that, and so on.</summary>
    public static IEnumerable<string> AncestorDirectories(string path)
    {
        while (Path.GetDirectoryName(path) is { Length: > 0 } parent)
        {
            yield return parent;
            path = parent;
        }
    }

    /// <summary>Without the first folders.</summary>
    public static string TrimBeginningPathComponents(string path, int parts) => string.Join('/', path.Split('/', '\\').Skip(parts));

    public static bool IsInsideOf(string path, string other)
    {
        string folder = Path.GetFullPath(other);
        return AncestorDirectories(Path.GetFullPath(path)).Prepend(Path.GetFullPath(path)).Contains(folder);
    }
}
