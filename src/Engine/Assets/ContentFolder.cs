using System.Collections.Concurrent;

namespace Engine;

/// <summary>The folder of everything authored.</summary>
public static class ContentFolder
{
    private static readonly ConcurrentDictionary<string, string> Texts = [];
    private static string? _place;
    [Knowledge] private static IReadOnlyList<string>? _files;

    static ContentFolder() => RunReset.Register(() =>
    {
        if (Texts.IsEmpty) return;
        foreach (string file in Texts.Keys) ContentStore.Forget(file);
        Texts.Clear();
        ForgetFiles();
    });

    /// <summary>Its place on this machine: the nearest folder <c>content</c>, unless another one is set before the game runs.</summary>
    public static string Place
    {
        get => _place ??= Find();
        set
        {
            _place = value;
            ContentStore.ForgetAll();
            ForgetFiles();
        }
    }

    /// <summary>All files of markup, without their extension, in order.</summary>
    public static IReadOnlyList<string> Files => _files ??=
    [
        .. Directory.EnumerateFiles(Place, "*" + MarkupDocument.Extension, SearchOption.AllDirectories)
            .Select(static path => Path.GetRelativePath(Place, path).Replace('\\', '/')).Concat(Texts.Keys)
            .Select(static file => file[..^MarkupDocument.Extension.Length]).Distinct().Order(StringComparer.Ordinal),
    ];

    /// <summary>The place of a file in it; slashes work everywhere.</summary>
    public static string PlaceOf(string file) => Path.Combine(Place, file);

    /// <summary>Puts a file into the folder for this run, in memory only. What was opened from an older text stays as it is.</summary>
    public static void Put(string file, string text)
    {
        Texts[file] = text;
        ContentStore.Forget(file);
        ForgetFiles();
    }

    /// <summary>Reads all files, so that whoever needs one need not wait. From any thread.</summary>
    public static void ReadAhead() => ContentIndex.Find("");

    /// <summary>
    /// Lets go of the texts that have been read, since a running game needs few of them. They are read again where something is made of them.
    /// </summary>
    public static void Rest() => ContentStore.Rest();

    /// <summary>Null if there is no such file.</summary>
    internal static TextReader? Open(string file)
    {
        if (Texts.TryGetValue(file, out string? text)) return new StringReader(text);
        string path = PlaceOf(file);
        return File.Exists(path) ? new StreamReader(path) : null;
    }

    private static void ForgetFiles()
    {
        _files = null;
        ContentIndex.Forget();
    }

    /// <summary>Beside the program, or above it while the program lies in the project's own folders.</summary>
    private static string Find()
    {
        for (DirectoryInfo? at = new(AppContext.BaseDirectory); at != null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, "content"))) return Path.Combine(at.FullName, "content");
        throw new DirectoryNotFoundException($"There is no content folder at or above {AppContext.BaseDirectory}.");
    }
}
