namespace Engine;

/// <summary>A content file whose templates and assets have been made. Scenes are made each time they open.</summary>
internal sealed class ContentFile(MarkupDocument document)
{
    private readonly Dictionary<MarkupElement, object> _parts = [];

    public MarkupDocument Document => document;
    public Scope Scope { get; } = new(document);

    /// <summary>With those written within others, in the order of their lines.</summary>
    public List<AuthoredAsset> Assets { get; } = [];

    public void Add(MarkupElement element, object part) => _parts[element] = part;

    /// <summary>The template or asset that an element on the file's first level has become.</summary>
    public object? Find(MarkupElement part) => _parts.GetValueOrDefault(part);

    /// <summary>With the run; whoever still holds something of it then has forgotten to let go.</summary>
    public void Destroy()
    {
        foreach (AuthoredAsset asset in Assets) asset.DestroyNow();
        foreach (object part in _parts.Values) (part as SceneObject)?.DestroyNow();
    }

    /// <summary>What <c>@file</c> means; false if the file holds several things.</summary>
    public bool TryGetRoot(out object? root)
    {
        root = Find(document.Root);
        return root != null;
    }
}
