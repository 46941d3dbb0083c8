using Engine;

namespace Player.Graphics;

/// <summary>Four corners in the world that show a picture: lower left, upper left, upper right, lower right.</summary>
internal readonly record struct FlatShape(
    Vector3 A, Vector3 B, Vector3 C, Vector3 D, GlTexture Picture, Color Left, Color Right,
    int Layer, int Order, float Distance) : IComparable<FlatShape>
{
    public Box Box => new Box(A, Vector3.Zero).Including(B).Including(C).Including(D);

    /// <summary>Higher layers and orders come later, then what is nearer.</summary>
    public int CompareTo(FlatShape other)
    {
        int order = Layer != other.Layer ? Layer.CompareTo(other.Layer) : Order.CompareTo(other.Order);
        return order != 0 ? order : other.Distance.CompareTo(Distance);
    }
}
