namespace Engine;

/// <summary>One colour, or two that run into each other from the upper edge to the lower.</summary>
public record struct Gradient(Color Upper, Color Lower)
{
    public Gradient(Color color) : this(color, color) { }

    public static implicit operator Gradient(Color color) => new(color);

    public static Gradient operator *(Gradient gradient, Color tint) => new(gradient.Upper * tint, gradient.Lower * tint);
}
