namespace Engine;

/// <summary>An attribute as it stands in a file.</summary>
internal readonly record struct MarkupAttribute(string Name, string Text, int Line);

/// <summary>An element as it stands in a file.</summary>
internal sealed class MarkupElement(string name, int line)
{
    public string Name => name;
    public int Line => line;
    public List<MarkupAttribute> Attributes { get; } = [];
    public List<MarkupElement> Children { get; } = [];

    /// <summary>What stands between the tags beside the children.</summary>
    public string Text { get; set; } = "";

    public string? Id { get; private set; }

    public void Add(MarkupAttribute attribute)
    {
        Attributes.Add(attribute);
        if (attribute.Name == "id") Id = attribute.Text;
    }

    public MarkupAttribute? Find(string attribute)
    {
        foreach (MarkupAttribute candidate in Attributes)
            if (candidate.Name == attribute) return candidate;
        return null;
    }

    /// <summary>The first element of that id, here or below.</summary>
    public MarkupElement? FindId(string id)
    {
        if (Id == id) return this;
        foreach (MarkupElement child in Children)
            if (child.FindId(id) is { } found) return found;
        return null;
    }

    public override string ToString() => $"<{name}>";
}
