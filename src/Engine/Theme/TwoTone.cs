namespace Engine;

/// <summary>One colour, or two that run into each other from the upper edge to the lower.</summary>
public record struct TwoTone(Color Upper, Color Lower) : IFromText<TwoTone>
{
    public TwoTone(Color color) : this(color, color) { }

    /// <summary>Written as one colour, or as <c>LeafLight; Leaf</c>.</summary>
    static bool IFromText<TwoTone>.TryRead(FieldText from, out TwoTone value)
    {
        value = default;
        string[] tones = from.Text.Split(';', StringSplitOptions.TrimEntries);
        if (tones.Length > 2) return from.Expected("one colour or two");
        if (!from.Part(tones[0]).TryRead(out Color upper) || !from.Part(tones[^1]).TryRead(out Color lower)) return false;
        value = new(upper, lower);
        return true;
    }

    public static implicit operator TwoTone(Color color) => new(color);

    public static TwoTone operator *(TwoTone tones, Color tint) => new(tones.Upper * tint, tones.Lower * tint);
}
