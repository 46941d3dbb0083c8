namespace Engine;

/// <summary>
/// In which files a name occurs as an id. It only skims the texts: whether the name is that of a scene, a template or an
/// asset shows when one of these files is read.
/// </summary>
internal static class ContentIndex
{
    private static Dictionary<string, List<string>>? _filesById;

    static ContentIndex() => RunReset.Register(Forget);

    public static void Forget() => _filesById = null;

    /// <summary>The parts of files that have a name, in order of their files. From any thread.</summary>
    public static IEnumerable<(MarkupDocument Document, MarkupElement Part)> Find(string name)
    {
        foreach (string file in (_filesById ??= Read()).GetValueOrDefault(name) ?? [])
        {
            if (ContentStore.TryRead(file) is not { } document) continue;
            foreach (MarkupElement part in document.Parts)
                if (document.NameOf(part) == name) yield return (document, part);
        }
    }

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
