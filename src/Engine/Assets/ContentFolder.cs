using System.Collections.Concurrent;

namespace Engine;

/// <summary>The folder of everything authored.</summary>
public static class ContentFolder
{
    private static readonly ConcurrentDictionary<string, string> Texts = [];
    private static string? _place;

    static ContentFolder() => RunReset.Register(() =>
    {
        if (Texts.IsEmpty) return;
        foreach (string file in Texts.Keys) ContentStore.Forget(file);
        Texts.Clear();
        ContentIndex.Forget();
    });

    /// <summary>Its place on this machine: the nearest folder <c>content</c>, unless another one is set before the game runs.</summary>
    public static string Place
    {
        get => _place ??= Find();
        set
        {
            _place = value;
            ContentStore.ForgetAll();
            ContentIndex.Forget();
        }
    }

    /// <summary>All files of markup, without their extension, in order.</summary>
    public static IEnumerable<string> Files
    {
        get
        {
            List<string> files = [.. Texts.Keys];
            foreach (string path in Directory.EnumerateFiles(Place, "*" + MarkupDocument.Extension, SearchOption.AllDirectories))
                files.Add(Path.GetRelativePath(Place, path).Replace('\\', '/'));
            return files.Select(f => f[..^MarkupDocument.Extension.Length]).Distinct().Order(StringComparer.Ordinal);
        }
    }

    /// <summary>The place of a file in it; slashes work everywhere.</summary>
    public static string PlaceOf(string file) => Path.Combine(Place, file);

    /// <summary>Puts a file into the folder for this run, in memory only. What was opened from an older text stays as it is.</summary>
    public static void Put(string file, string text)
    {
        Texts[file] = text;
        ContentStore.Forget(file);
        ContentIndex.Forget();
    }

    /// <summary>Null if there is no such file.</summary>
    internal static TextReader? Open(string file)
    {
        if (Texts.TryGetValue(file, out string? text)) return new StringReader(text);
        string path = PlaceOf(file);
        return File.Exists(path) ? new StreamReader(path) : null;
    }

    /// <summary>Beside the program, or above it while the program lies in the project's own folders.</summary>
    private static string Find()
    {
        for (DirectoryInfo? at = new(AppContext.BaseDirectory); at != null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, "content"))) return Path.Combine(at.FullName, "content");
        throw new DirectoryNotFoundException($"There is no content folder at or above {AppContext.BaseDirectory}.");
    }
}
