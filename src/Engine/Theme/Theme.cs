namespace Engine;

/// <summary>The names of all colours, and the styles of texts and shapes.</summary>
public sealed class Theme : AuthoredAsset
{
    [RunState] private static Theme? _current;

    /// <summary>Its <see cref="Colors"/>, <see cref="TextStyle"/>s and <see cref="ShapeStyle"/>s, in any order.</summary>
    public List<AuthoredAsset> Parts = [];

    /// <summary>The theme of the running game: that of the content folder, if no other is set.</summary>
    public static Theme Current { get => _current ?? Load(); set => _current = value; }

    internal IEnumerable<string> ColorNames => Parts.OfType<Colors>().SelectMany(c => c.Names);

    // What shapes and texts without a style look like.
    internal ShapeStyle PlainShape { get; } = new();
    internal TextStyle PlainText { get; } = new();

    /// <summary>Reads a name, <c>#RRGGBB</c> or <c>#RRGGBBAA</c>; <c>White/38</c> is that colour at 38 %.</summary>
    public bool TryColor(ReadOnlySpan<char> text, out Color color)
    {
        text = text.Trim();
        int slash = text.IndexOf('/');
        if (slash >= 0)
        {
            bool read = TryColor(text[..slash], out color) & float.TryParse(text[(slash + 1)..], out float percent);
            color.A *= percent / 100;
            return read;
        }
        if (text.StartsWith("#")) return Color.TryParse(text, out color);
        foreach (AuthoredAsset part in Parts)
            if (part is Colors colors && colors.TryGet(text, out color)) return true;
        color = default;
        return false;
    }

    /// <summary>The text style of that name, or null.</summary>
    public TextStyle? Text(string name) => Find<TextStyle>(name);

    /// <summary>The shape style of that name, or null.</summary>
    public ShapeStyle? Shape(string name) => Find<ShapeStyle>(name);

    private static Theme Load()
    {
        // What the theme needs itself, such as its fonts, must not ask for it again.
        _current = new();
        object? root = null;
        ContentStore.TryLoad("theme")?.TryGetRoot(out root);
        return _current = root as Theme ?? _current;
    }

    private T? Find<T>(string name) where T : AuthoredAsset
    {
        foreach (AuthoredAsset part in Parts)
            if (part is T found && found.Name == name) return found;
        return null;
    }
}
