namespace Engine;

/// <summary>A content file whose templates and assets have been made. Scenes are made each time they open.</summary>
internal sealed class ContentFile(MarkupDocument document)
{
    /// <summary>The things that were read, by their places in the file.</summary>
    private readonly Dictionary<int, object> _parts = [];

    public MarkupDocument Document => document;
    public Scope Scope { get; } = new(document);

    /// <summary>All contents of the file, with those written within others, in the order of their lines.</summary>
    public List<AuthoredAsset> Assets { get; } = [];

    /// <summary>What has become of the elements on the first level: templates and assets, in order.</summary>
    public IReadOnlyCollection<object> Parts => _parts.Values;

    public void Add(int place, object part) => _parts[place] = part;

    public object? Find(int place) => _parts.GetValueOrDefault(place);

    /// <summary>With the run; whoever still holds something of it then has forgotten to let go.</summary>
    public void Destroy()
    {
        foreach (AuthoredAsset asset in Assets) asset.DestroyNow();
        foreach (object part in _parts.Values) (part as SceneObject)?.DestroyNow();
    }

    /// <summary>What <c>@file</c> means; false if the file holds several things.</summary>
    public bool TryGetRoot(out object? root)
    {
        root = document.HoldsSeveral ? null : Find(0);
        return root != null;
    }
}
