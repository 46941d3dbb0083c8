namespace Engine;

/// <summary>In which file each scene, template and asset lies, by name.</summary>
internal static class ContentIndex
{
    private static Dictionary<string, List<Entry>>? _byName;

    static ContentIndex() => RunReset.Register(Forget);

    /// <param name="Element">The element that writes it.</param>
    public readonly record struct Entry(string File, string Element)
    {
        /// <summary>Whether it is worth opening the file for something of a class.</summary>
        public bool CanBe(Type type) => Element == "Use" || ClassNames.Find(Element, type) != null;
    }

    public static void Forget() => _byName = null;

    public static IReadOnlyList<Entry> Find(string name) => (_byName ??= Read()).GetValueOrDefault(name) ?? [];

    private static Dictionary<string, List<Entry>> Read()
    {
        Dictionary<string, List<Entry>> byName = [];
        foreach (string file in ContentFolder.Files)
        {
            if (ContentStore.TryRead(file) is not { } document) continue;
            foreach (MarkupElement part in document.Parts)
            {
                string name = part.Id ?? document.ShortName;
                if (!byName.TryGetValue(name, out List<Entry>? entries)) byName[name] = entries = [];
                entries.Add(new(file, part.Name));
            }
        }
        return byName;
    }
}
