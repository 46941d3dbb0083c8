namespace Engine;

/// <summary>Triangles that an image shows in place of its rectangle.</summary>
public sealed class UiMesh
{
    /// <summary>
    /// A corner: its place in the rectangle's own space, its colour, and the point of the sprite it shows (0 to 1, from the
    /// lower left).
    /// </summary>
    public record struct Corner(Vector2 Place, Color Color, Vector2 SpritePoint);

    public List<Corner> Corners { get; } = [];

    /// <summary>Three numbers of corners for each triangle.</summary>
    public List<ushort> Triangles { get; } = [];
}
