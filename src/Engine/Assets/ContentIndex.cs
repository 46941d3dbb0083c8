namespace Engine;

/// <summary>The scenes, templates and assets of all content files by name. From any thread.</summary>
internal static class ContentIndex
{
    private static readonly Lock Gate = new();
    [Knowledge] private static ILookup<string, ContentPart>? _byName;

    /// <summary>All parts of all content files, in order of the files.</summary>
    public static IEnumerable<ContentPart> Parts => ContentFolder.Files.SelectMany(PartsOf);

    public static void Forget() => _byName = null;

    /// <summary>The first time, it reads all files.</summary>
    public static IEnumerable<ContentPart> Find(string name)
    {
        lock (Gate) return (_byName ??= List())[name];
    }

    private static ILookup<string, ContentPart> List()
    {
        try
        {
            // The start waits for them: all processors read.
            Parallel.ForEach(ContentFolder.Files, static file => ContentStore.TryRead(file));
        }
        catch (AggregateException)
        {
            // Below, a file that can't be opened fails again, and says so itself.
        }
        return Parts.ToLookup(static part => part.Name);
    }

    private static IEnumerable<ContentPart> PartsOf(string file) => ContentStore.TryRead(file) is { } document
        ? document.Parts.Select((part, place) => new ContentPart(document.NameOf(part), part.Name, file, place)) : [];
}

/// <param name="Element">What it is written as.</param>
/// <param name="Place">Among the parts of its file.</param>
internal readonly record struct ContentPart(string Name, string Element, string File, int Place);
