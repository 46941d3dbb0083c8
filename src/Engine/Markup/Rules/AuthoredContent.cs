namespace Engine;

/// <summary>Everything that stands in content files, opened at once for rules to look at.</summary>
public sealed class AuthoredContent
{
    private readonly List<MarkupError> _errors = [];

    private AuthoredContent(IReadOnlyList<AuthoredThing> things, IReadOnlyList<AuthoredThing> parts) => (Things, Parts) = (things, parts);

    /// <summary>All components, assets and plain values, those in scenes and within others included.</summary>
    public IReadOnlyList<AuthoredThing> Things { get; }

    /// <summary>What is found by its name: the templates and assets that files hold side by side.</summary>
    public IReadOnlyList<AuthoredThing> Parts { get; }

    public IReadOnlyList<MarkupError> Errors => _errors;

    public void Complain(AuthoredThing about, string text) => _errors.Add(new(about.File, about.Line, text));

    /// <exception cref="MarkupException">With the errors of all files that don't open.</exception>
    internal static AuthoredContent Open(IEnumerable<string> names)
    {
        Loading loading = new();
        List<AuthoredThing> parts = [];
        foreach (string name in names)
        {
            if (loading.Read(name) is not { } document) continue;
            ContentFile file = loading.Open(document);
            foreach (MarkupElement part in document.Parts)
            {
                if (part.Name == "Scene") loading.OpenScene(document, part);
                else if (file.Find(part) is { } thing) parts.Add(new(thing, name, part.Line));
            }
        }
        loading.Finish();
        return new(loading.Filler.Filled, parts);
    }
}

/// <summary>Something authored, and where it stands.</summary>
public readonly record struct AuthoredThing(object Thing, string File, int Line);
