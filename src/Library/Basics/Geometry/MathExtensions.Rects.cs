using System.Numerics;
using Engine;
using OstrelExtra;
using Vector2 = Engine.Vector2;

namespace KZRA.Core;

public static partial class MathExtensions
{
    // Whole cells

    public static bool Overlaps(this RectInt r1, RectInt r2, bool includeTouch)
    {
        int touch = includeTouch ? 1 : 0;
        return r2.XMax + touch > r1.XMin && r1.XMax + touch > r2.XMin && r2.YMax + touch > r1.YMin && r1.YMax + touch > r2.YMin;
    }

    /// <summary>Grows until the point lies on its edge, unless it lies inside.</summary>
    public static RectInt Encapsulate(this RectInt r, int x, int y)
    {
        (int left, int width) = Stretch(r.X, r.Width, x);
        (int bottom, int height) = Stretch(r.Y, r.Height, y);
        return new(left, bottom, width, height);
    }

    public static RectInt Encapsulate(this RectInt r, Vector2Int v) => r.Encapsulate(v.X, v.Y);

    public static RectInt Encapsulate(this RectInt r, RectInt r2) => r.Encapsulate(r2.Min).Encapsulate(r2.Max);

    private static (T Position, T Size) Stretch<T>(T position, T size, T to) where T : INumber<T>
    {
        if (to > position + size) size = to - position;
        return to < T.Min(position, position + size) ? (to, T.Max(position, position + size) - to) : (position, size);
    }

    // Any rectangles

    /// <inheritdoc cref="Encapsulate(RectInt, int, int)"/>
    public static Rect Encapsulate(this Rect r, Vector2 v)
    {
        (float left, float width) = Stretch(r.X, r.Width, v.X);
        (float bottom, float height) = Stretch(r.Y, r.Height, v.Y);
        return new(left, bottom, width, height);
    }

    public static Rect Encapsulate(this Rect r, Rect r2) => r.Encapsulate(r2.Min).Encapsulate(r2.Max);

    /// <summary>Lower left, upper left, upper right, lower right.</summary>
    public static Vector2[] GetCorners(this Rect r) => [r.Min, new(r.XMin, r.YMax), r.Max, new(r.XMax, r.YMin)];

    public static RectInt ToRectInt(this Rect r, ToIntType posType = ToIntType.Round, ToIntType sizeType = ToIntType.Round) =>
        new(posType.ToInt(r.X), posType.ToInt(r.Y), sizeType.ToInt(r.Width), sizeType.ToInt(r.Height));

    /// <summary>Both corners lie inside; the upper and right edge do not count, so no rectangle contains itself.</summary>
    public static bool Contains(this Rect r, Rect smaller) => r.Contains(smaller.Min) && r.Contains(smaller.Max);

    public static Vector2 Clamp(this Rect r, Vector2 v) => v.Clamp(r.Min, r.Max);

    /// <summary>The point at fractions of the width and height.</summary>
    public static Vector2 InnerLerp(this Rect r, Vector2 rv) => r.InnerLerp(rv.X, rv.Y);

    /// <inheritdoc cref="InnerLerp(Rect, Vector2)"/>
    public static Vector2 InnerLerp(this Rect r, float rx, float ry) => new(r.XMin + r.Width * rx, r.YMin + r.Height * ry);

    /// <summary>The part between two such points.</summary>
    public static Rect InnerLerp(this Rect r, float xMin, float yMin, float xMax, float yMax) =>
        Rect.Between(r.InnerLerp(xMin, yMin), r.InnerLerp(xMax, yMax));

    /// <summary>The fractions of the width and height at which a point lies.</summary>
    public static Vector2 InnerInverseLerpUnclamped(this Rect r, Vector2 v) =>
        new(MathUtils.InverseLerpUnclamped(r.XMin, r.XMax, v.X), MathUtils.InverseLerpUnclamped(r.YMin, r.YMax, v.Y));

    public static Vector2 InnerInverseLerpUnclamped(this Rect r, float x, float y) => r.InnerInverseLerpUnclamped(new Vector2(x, y));

    /// <summary>Where a point lies within the rectangle, from 0 to 1; 0 where the rectangle has no length.</summary>
    public static Vector2 InnerInverseLerp(this Rect r, Vector2 v) =>
        new(MathUtils.Map(r.XMin, r.XMax, v.X, 0, 1), MathUtils.Map(r.YMin, r.YMax, v.Y, 0, 1));

    public static Vector2 InnerInverseLerp(this Rect r, float x, float y) => r.InnerInverseLerp(new Vector2(x, y));

    public static Vector2 RandomPosition(this Rect r) => r.InnerLerp(GameRandom.Value, GameRandom.Value);

    /// <summary>A new rectangle; the one it is called on plays no part.</summary>
    public static Rect FromCenter(this Rect r, Vector2 center, Vector2 size) => new(center - size / 2, size);

    public static Rect Union(this Rect r, Rect other) => Rect.Between(Vector2.Min(r.Min, other.Min), Vector2.Max(r.Max, other.Max));

    /// <summary>The rectangle of the same area whose width and height are not negative.</summary>
    public static Rect ToPositive(this Rect r) => Rect.Between(Vector2.Min(r.Min, r.Max), Vector2.Max(r.Min, r.Max));

    public static Rect Offset(this Rect r, Vector2 v) => new(r.Position + v, r.Size);
    public static Rect Offset(this Rect r, float vx, float vy) => r.Offset(new Vector2(vx, vy));

    /// <summary>About the centre.</summary>
    public static Rect Scale(this Rect r, float f) => r.Scale(f, f);

    /// <summary>About the centre.</summary>
    public static Rect Scale(this Rect r, float fx, float fy) => r.FromCenter(r.Center, r.Size.Mult(fx, fy));

    /// <summary>Measured in other units.</summary>
    public static Rect Normalized(this Rect r, float fx, float fy) => new(r.X / fx, r.Y / fy, r.Width / fx, r.Height / fy);

    /// <summary>Moves every side outwards.</summary>
    public static Rect Grown(this Rect r, float f) => r.Grown(f, f, f, f);

    public static Rect Grown(this Rect r, float x, float y) => r.Grown(x, x, y, y);

    public static Rect Grown(this Rect r, Vector2 half) => r.Grown(half.X, half.Y);

    public static Rect Grown(this Rect r, float left, float right, float top, float bottom) =>
        Rect.Between(new(r.XMin - left, r.YMin - bottom), new(r.XMax + right, r.YMax + top));

    /// <summary>Slices of given lengths, one after the other; they may run past the end.</summary>
    public static IEnumerable<Rect> Split(this Rect rect, IReadOnlyList<float> sizes, bool horizontal = true)
    {
        foreach (float size in sizes)
        {
            Rect slice = horizontal ? rect with { Width = size } : rect with { Height = size };
            yield return slice;
            rect.Position += horizontal ? new Vector2(size, 0) : new Vector2(0, size);
        }
    }

    /// <summary>Equal cells, row after row from below.</summary>
    public static Rect[] Split(this Rect rect, int cols = 1, int rows = 1) => ArrayUtils.To1D(rect.Split2D(cols, rows));

    /// <summary>Equal cells by column and row, from below.</summary>
    public static Rect[,] Split2D(this Rect rect, int cols = 1, int rows = 1)
    {
        Rect[,] cells = new Rect[Math.Max(cols, 1), Math.Max(rows, 1)];
        Vector2 size = rect.Size.Divide(cells.GetLength(0), cells.GetLength(1));
        for (int column = 0; column < cells.GetLength(0); column++)
            for (int row = 0; row < cells.GetLength(1); row++)
                cells[column, row] = new(rect.Position + size.Mult(column, row), size);
        return cells;
    }
}
