/*
 * Does whole-number arithmetic for cells and sizes. Both types are record structs, so ==, Equals
 * and the hash code are generated from the components and are exact, unlike the == of the float
 * vectors. They turn into float vectors implicitly, but there is no conversion back here, since
 * that would need a choice of rounding.
 */
namespace Engine;

/// <summary>Two whole numbers: a cell, a size in pixels.</summary>
public record struct Vector2Int(int X, int Y)
{
    public static Vector2Int Zero => default;
    public static Vector2Int One => new(1, 1);

    public int this[int axis]
    {
        // Every index but 0 means y, here and in the setter.
        readonly get => axis == 0 ? X : Y;
        set
        {
            if (axis == 0) X = value;
            else Y = value;
        }
    }

    /// <summary>
    /// Works on each axis alone, so the result can be neither input: (1, 5) and (3, 2) give (1, 2).
    /// </summary>
    public static Vector2Int Min(Vector2Int a, Vector2Int b) => new(Math.Min(a.X, b.X), Math.Min(a.Y, b.Y));
    public static Vector2Int Max(Vector2Int a, Vector2Int b) => new(Math.Max(a.X, b.X), Math.Max(a.Y, b.Y));

    public static Vector2Int operator +(Vector2Int a, Vector2Int b) => new(a.X + b.X, a.Y + b.Y);
    public static Vector2Int operator -(Vector2Int a, Vector2Int b) => new(a.X - b.X, a.Y - b.Y);
    public static Vector2Int operator *(Vector2Int a, int f) => new(a.X * f, a.Y * f);
    /// <summary>
    /// Floats hold whole numbers exactly only up to 16777216; beyond that, neighbouring cells can
    /// become the same point.
    /// </summary>
    public static implicit operator Vector2(Vector2Int v) => new(v.X, v.Y);

    /// <summary>
    /// Replaces the text a record would generate, with its type and property names, by the plain
    /// numbers.
    /// </summary>
    public override readonly string ToString() => $"({X}, {Y})";
}

/// <summary>Three whole numbers: a cell in space.</summary>
public record struct Vector3Int(int X, int Y, int Z)
{
    public static Vector3Int Zero => default;
    public static Vector3Int One => new(1, 1, 1);

    public static Vector3Int Min(Vector3Int a, Vector3Int b) => new(Math.Min(a.X, b.X), Math.Min(a.Y, b.Y), Math.Min(a.Z, b.Z));
    public static Vector3Int Max(Vector3Int a, Vector3Int b) => new(Math.Max(a.X, b.X), Math.Max(a.Y, b.Y), Math.Max(a.Z, b.Z));

    public static Vector3Int operator +(Vector3Int a, Vector3Int b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);
    public static Vector3Int operator -(Vector3Int a, Vector3Int b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);
    public static Vector3Int operator *(Vector3Int a, int f) => new(a.X * f, a.Y * f, a.Z * f);
    public static implicit operator Vector3(Vector3Int v) => new(v.X, v.Y, v.Z);

    public override readonly string ToString() => $"({X}, {Y}, {Z})";
}
