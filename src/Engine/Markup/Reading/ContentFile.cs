namespace Engine;

/// <summary>A content file whose templates and assets have been made. Scenes are made each time they open.</summary>
internal sealed class ContentFile(MarkupDocument document)
{
    private object? _root;

    public MarkupDocument Document => document;
    public Scope Scope { get; } = new(document);

    /// <summary>With those written within others, in the order of their lines.</summary>
    public List<AuthoredAsset> Assets { get; } = [];

    /// <summary>The scenes, templates and assets that have a name.</summary>
    public Dictionary<string, object> Parts { get; } = [];

    public void Add(string name, object part)
    {
        _root = part;
        Parts.TryAdd(name, part);
    }

    /// <summary>What <c>@file</c> means; false if the file holds several things.</summary>
    public bool TryGetRoot(out object? root)
    {
        root = _root;
        return !document.HoldsSeveral && root != null;
    }
}
