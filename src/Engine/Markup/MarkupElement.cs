namespace Engine;

/// <summary>An attribute as it stands in a file.</summary>
internal readonly record struct MarkupAttribute(string Name, string Text, int Line);

/// <summary>An element as it stands in a file. There are tens of thousands, so it holds no more than it needs.</summary>
internal sealed class MarkupElement(string name, int line, MarkupAttribute[] attributes)
{
    public string Name => name;
    public int Line => line;
    public MarkupAttribute[] Attributes => attributes;
    public MarkupElement[] Children { get; set; } = [];

    /// <summary>What stands between the tags beside the children.</summary>
    public string Text { get; set; } = "";

    public string? Id { get; } = Array.Find(attributes, static attribute => attribute.Name == "id").Text;

    public MarkupAttribute? Find(string attribute)
    {
        foreach (MarkupAttribute candidate in attributes)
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

    /// <summary>Whether it is called so, or something in it.</summary>
    public bool Holds(string element) => name == element || Array.Exists(Children, child => child.Holds(element));

    public override string ToString() => $"<{name}>";
}
