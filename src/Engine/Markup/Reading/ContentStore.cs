namespace Engine;

/// <summary>The content files that this run has opened, and the texts that the process has read.</summary>
internal static class ContentStore
{
    private static readonly Dictionary<string, ContentFile> Open = [];
    [Knowledge] private static readonly Dictionary<string, MarkupDocument> Documents = [];

    /// <summary>The errors in the log: whoever asks again for the same file need not read them again.</summary>
    private static readonly HashSet<string> Told = [];

    static ContentStore() => RunReset.Register(() =>
    {
        foreach (ContentFile file in Open.Values) file.Destroy();
        Open.Clear();
        Told.Clear();
    });

    public static ContentFile? FindOpen(string file) => Open.GetValueOrDefault(file);

    /// <summary>Reads the file again when it is next asked for.</summary>
    /// <param name="path">With its extension.</param>
    public static void Forget(string path)
    {
        string file = Path.ChangeExtension(path, null);
        Open.Remove(file);
        lock (Documents) Documents.Remove(file);
    }

    public static void ForgetAll()
    {
        Open.Clear();
        lock (Documents) Documents.Clear();
    }

    /// <summary>Lets go of all texts. What was made of them stays.</summary>
    public static void Rest()
    {
        lock (Documents)
            foreach (MarkupDocument document in Documents.Values) document.Rest();
    }

    /// <summary>Does something as if no file were open yet. What the run has opened stays as it is.</summary>
    public static T Aside<T>(Func<T> act)
    {
        KeyValuePair<string, ContentFile>[] open = [.. Open];
        Open.Clear();
        try
        {
            return act();
        }
        finally
        {
            Open.Clear();
            foreach ((string name, ContentFile file) in open) Open.Add(name, file);
        }
    }

    public static void Keep(ContentFile file) => Open.TryAdd(file.Document.File, file);

    /// <summary>The text of a file, or null if there is none. From any thread.</summary>
    /// <exception cref="MarkupException">It is no XML.</exception>
    public static MarkupDocument? Read(string file)
    {
        lock (Documents)
        {
            if (Documents.TryGetValue(file, out MarkupDocument? known)) return known;
        }
        using TextReader? text = ContentFolder.Open(file + MarkupDocument.Extension);
        if (text == null) return null;
        MarkupDocument document = MarkupDocument.Read(file, text);
        lock (Documents)
        {
            // Another thread may have been faster.
            return Documents.TryAdd(file, document) ? document : Documents[file];
        }
    }

    /// <summary>Like <see cref="Read"/>, but errors only go to the log.</summary>
    public static MarkupDocument? TryRead(string file) => Try(file, Read);

    /// <summary>Like <see cref="Load"/>, but errors only go to the log.</summary>
    public static ContentFile? TryLoad(string file) => Try(file, Load);

    /// <summary>Opens the parts of a file that are written as some element, each as if it were a file of its own.</summary>
    public static void ReadAhead(string file, string element)
    {
        using TextReader? text = ContentFolder.Open(file + MarkupDocument.Extension);
        if (text?.ReadToEnd().Contains('<' + element) != true || TryRead(file) is not { } document) return;
        for (int i = 0; i < document.Parts.Count; i++)
        {
            if (document.Parts[i].Name != element) continue;
            MarkupDocument alone = document.Only(i);
            if (FindOpen(alone.File) == null) Try(alone.File, _ => Make(alone));
        }
    }

    private static T? Try<T>(string file, Func<string, T?> read) where T : class
    {
        try
        {
            return read(file);
        }
        catch (MarkupException failure)
        {
            lock (Told)
                if (Told.Add(failure.Message)) Log.Error(failure.Message);
            return null;
        }
    }

    /// <summary>A file with its templates and assets; null if there is none.</summary>
    /// <exception cref="MarkupException">It has errors.</exception>
    public static ContentFile? Load(string file)
    {
        if (FindOpen(file) is { } known) return known;
        return Read(file) is { } document ? Make(document) : null;
    }

    private static ContentFile Make(MarkupDocument document)
    {
        Loading loading = new();
        ContentFile opened = loading.Open(document);
        loading.Finish();
        return opened;
    }
}
