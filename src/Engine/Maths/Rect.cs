/*
 * Rectangles in floats and in whole cells, kept as a corner and a size, with the other edges
 * worked out when asked for. In Rect, setting XMin or YMin leaves the far edge in place, while
 * Position and Center move the whole. Its tests take the size as not negative, whereas RectInt
 * sorts its edges, so that a negative size still gives a proper Min and Max.
 */
using System.Globalization;

namespace Engine;

/// <summary>A rectangle from its lower left corner; y grows upward.</summary>
public record struct Rect(float X, float Y, float Width, float Height)
{
    public Rect(Vector2 position, Vector2 size) : this(position.X, position.Y, size.X, size.Y) { }

    public static Rect Between(Vector2 min, Vector2 max) => new(min, max - min);

    /// <summary>
    /// Both values are worked out before either is stored, so XMax still uses the old X: X 2 and
    /// Width 5 with a new XMin of 4 give Width 3.
    /// </summary>
    public float XMin { readonly get => X; set => (X, Width) = (value, XMax - value); }
    public float YMin { readonly get => Y; set => (Y, Height) = (value, YMax - value); }
    public float XMax { readonly get => X + Width; set => Width = value - X; }
    public float YMax { readonly get => Y + Height; set => Height = value - Y; }
    public Vector2 Position { readonly get => new(X, Y); set => (X, Y) = (value.X, value.Y); }
    public Vector2 Size { readonly get => new(Width, Height); set => (Width, Height) = (value.X, value.Y); }
    public Vector2 Min { readonly get => new(XMin, YMin); set => (XMin, YMin) = (value.X, value.Y); }
    public Vector2 Max { readonly get => new(XMax, YMax); set => (XMax, YMax) = (value.X, value.Y); }
    public Vector2 Center { readonly get => Position + Size / 2; set => Position = value - Size / 2; }

    /// <summary>Holds its lower and left edge, not the others.</summary>
    public readonly bool Contains(Vector2 p) => p.X >= XMin && p.X < XMax && p.Y >= YMin && p.Y < YMax;

    /// <summary>
    /// Strict comparisons, so rectangles that only share an edge do not overlap.
    /// </summary>
    public readonly bool Overlaps(Rect other) => other.XMax > XMin && other.XMin < XMax && other.YMax > YMin && other.YMin < YMax;

    /// <summary>What lies in both; empty if they are apart.</summary>
    public readonly Rect Intersect(Rect other)
    {
        Vector2 min = Vector2.Max(Min, other.Min);
        // Raising the far corner to at least min keeps the size from going negative: 0 to 2 and 5
        // to 6 give start 5 and width 0.
        return Between(min, Vector2.Max(min, Vector2.Min(Max, other.Max)));
    }

    /// <summary>The upright rectangle around this one in another space.</summary>
    public readonly Rect Mapped(in Matrix4 by)
    {
        // After a turn any corner may be the outermost, so all four are mapped.
        Vector2 a = (Vector2)by.Point(Min), b = (Vector2)by.Point(new Vector2(XMin, YMax));
        Vector2 c = (Vector2)by.Point(Max), d = (Vector2)by.Point(new Vector2(XMax, YMin));
        return Between(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }

    public override readonly string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"(x {X:0.##}, y {Y:0.##}, {Width:0.##} x {Height:0.##})");
}

/// <summary>A rectangle of whole cells.</summary>
public record struct RectInt(int X, int Y, int Width, int Height)
{
    public readonly int XMin => Math.Min(X, X + Width);
    public readonly int YMin => Math.Min(Y, Y + Height);
    public readonly int XMax => Math.Max(X, X + Width);
    public readonly int YMax => Math.Max(Y, Y + Height);
    public readonly Vector2Int Position => new(X, Y);
    public readonly Vector2Int Size => new(Width, Height);
    public readonly Vector2Int Min => new(XMin, YMin);
    public readonly Vector2Int Max => new(XMax, YMax);
    /// <summary>
    /// Dividing by 2f keeps half cells: X 0 and Width 3 give 1.5.
    /// </summary>
    public readonly Vector2 Center => new(X + Width / 2f, Y + Height / 2f);

    public readonly bool Contains(Vector2Int p) => p.X >= XMin && p.X < XMax && p.Y >= YMin && p.Y < YMax;
}
