namespace Engine;

/// <summary>Everything that stands in the content files, opened at once for the rules to look at.</summary>
public sealed class AuthoredContent
{
    private readonly List<MarkupError> _errors = [];

    private AuthoredContent(IReadOnlyList<AuthoredThing> things, IReadOnlyList<AuthoredThing> parts) => (Things, Parts) = (things, parts);

    /// <summary>All components, assets and plain values, those in scenes and within others included.</summary>
    public IReadOnlyList<AuthoredThing> Things { get; }

    /// <summary>What is found by its name: the templates and assets that files hold side by side.</summary>
    public IReadOnlyList<AuthoredThing> Parts { get; }

    public IReadOnlyList<MarkupError> Errors => _errors;

    /// <exception cref="MarkupException">Some files don't open.</exception>
    public static AuthoredContent Open()
    {
        Loading loading = new();
        List<ContentFile> files = [];
        foreach (string name in ContentFolder.Files)
        {
            MarkupDocument document = ContentStore.Read(name)!;
            files.Add(loading.Open(document));
            foreach (MarkupElement part in document.Parts)
                if (part.Name == "Scene") loading.OpenScene(document, part);
        }
        loading.Finish();
        return new(loading.Filler.Filled, [.. files.SelectMany(PartsOf)]);
    }

    public void Complain(AuthoredThing about, string text) => _errors.Add(new(about.File, about.Line, text));

    private static IEnumerable<AuthoredThing> PartsOf(ContentFile file) => file.Document.Parts
        .Where(part => file.Find(part) != null)
        .Select(part => new AuthoredThing(file.Find(part)!, file.Document.File, part.Line));
}

/// <summary>Something authored, and where it stands.</summary>
public readonly record struct AuthoredThing(object Thing, string File, int Line);
