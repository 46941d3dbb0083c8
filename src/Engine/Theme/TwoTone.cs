namespace Engine;

/// <summary>One colour, or two that run into each other from the upper edge to the lower.</summary>
public record struct TwoTone(Color Upper, Color Lower)
{
    public TwoTone(Color color) : this(color, color) { }

    public static implicit operator TwoTone(Color color) => new(color);

    public static TwoTone operator *(TwoTone tones, Color tint) => new(tones.Upper * tint, tones.Lower * tint);
}
