namespace Engine;

/// <summary>The folder of everything authored.</summary>
public static class ContentFolder
{
    private static readonly Lazy<string> Found = new(Find);

    /// <summary>Its place on this machine.</summary>
    public static string Place => Found.Value;

    /// <summary>The place of a file in it; slashes work everywhere.</summary>
    public static string PlaceOf(string file) => Path.Combine(Place, file);

    /// <summary>Beside the program, or above it while the program lies in the project's own folders.</summary>
    private static string Find()
    {
        for (DirectoryInfo? at = new(AppContext.BaseDirectory); at != null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, "content"))) return Path.Combine(at.FullName, "content");
        throw new DirectoryNotFoundException($"There is no content folder at or above {AppContext.BaseDirectory}.");
    }
}
