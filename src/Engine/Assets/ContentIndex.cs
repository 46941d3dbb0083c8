namespace Engine;

/// <summary>The scenes, templates and assets of all content files by name. From any thread.</summary>
internal static class ContentIndex
{
    [Knowledge] private static ILookup<string, (MarkupDocument Document, MarkupElement Part)>? _byName;

    /// <summary>In order of their files.</summary>
    public static IEnumerable<(MarkupDocument Document, MarkupElement Part)> Parts => ContentFolder.Files.SelectMany(PartsOf);

    public static void Forget() => _byName = null;

    public static IEnumerable<(MarkupDocument Document, MarkupElement Part)> Find(string name) =>
        (_byName ??= Parts.ToLookup(static at => at.Document.NameOf(at.Part)))[name];

    private static IEnumerable<(MarkupDocument Document, MarkupElement Part)> PartsOf(string file) =>
        ContentStore.TryRead(file) is { } document ? document.Parts.Select(part => (document, part)) : [];
}
