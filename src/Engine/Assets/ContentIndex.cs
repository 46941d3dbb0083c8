namespace Engine;

/// <summary>
/// In which files a name occurs as an id. It only skims the texts: whether the name is that of a scene, a template or an
/// asset shows when one of these files is read.
/// </summary>
internal static class ContentIndex
{
    [Knowledge] private static Dictionary<string, List<string>>? _filesById;

    public static void Forget() => _filesById = null;

    /// <summary>Those of all files. It takes a while, since it reads them all.</summary>
    public static IEnumerable<(MarkupDocument Document, MarkupElement Part)> Parts => ContentFolder.Files.SelectMany(PartsOf);

    /// <summary>The parts of files that have a name, in order of their files. From any thread.</summary>
    public static IEnumerable<(MarkupDocument Document, MarkupElement Part)> Find(string name) =>
        ((_filesById ??= Read()).GetValueOrDefault(name) ?? []).SelectMany(PartsOf).Where(at => at.Document.NameOf(at.Part) == name);

    private static IEnumerable<(MarkupDocument Document, MarkupElement Part)> PartsOf(string file) =>
        ContentStore.TryRead(file) is { } document ? document.Parts.Select(part => (document, part)) : [];

    private static Dictionary<string, List<string>> Read()
    {
        Dictionary<string, List<string>> filesById = [];
        foreach (string file in ContentFolder.Files)
        {
            Add(filesById, file.AsSpan(file.LastIndexOf('/') + 1), file);
            using TextReader? text = ContentFolder.Open(file + MarkupDocument.Extension);
            if (text != null) Skim(text.ReadToEnd(), filesById, file);
        }
        return filesById;
    }

    private static void Skim(ReadOnlySpan<char> text, Dictionary<string, List<string>> into, string file)
    {
        while (text.IndexOf("id") is >= 0 and var start)
        {
            bool isWord = start > 0 && char.IsWhiteSpace(text[start - 1]);
            text = text[(start + 2)..];
            ReadOnlySpan<char> value = text.TrimStart();
            if (!isWord || value is not ['=', ..] || value[1..].TrimStart() is not ['"' or '\'', ..] quoted) continue;
            int end = quoted[1..].IndexOf(quoted[0]);
            if (end > 0) Add(into, quoted.Slice(1, end), file);
        }
    }

    private static void Add(Dictionary<string, List<string>> filesById, ReadOnlySpan<char> id, string file)
    {
        var bySpan = filesById.GetAlternateLookup<ReadOnlySpan<char>>();
        if (!bySpan.TryGetValue(id, out List<string>? files)) bySpan[id] = files = [];
        if (files.Count == 0 || files[^1] != file) files.Add(file);
    }
}
