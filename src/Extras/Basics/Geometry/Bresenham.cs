/*
 * Walks from cell to cell, with one running error that decides whether x, y or both move next.
 * Both methods are lazy iterators, so the walk advances only as the caller enumerates. The second
 * also yields neighbours of the line, judged by the same error.
 */
using Engine;

namespace OstrelExtra;

/// <summary>Draws lines on a grid.</summary>
public static class Bresenham
{
    /// <summary>The cells on the way, both ends included.</summary>
    public static IEnumerable<Vector2Int> SegmentCoordinates(Vector2Int from, Vector2Int to)
    {
        int width = Math.Abs(to.X - from.X), height = Math.Abs(to.Y - from.Y),
            stepX = from.X < to.X ? 1 : -1, stepY = from.Y < to.Y ? 1 : -1;
        int error = width - height;
        (int x, int y) = (from.X, from.Y);
        while (true)
        {
            yield return new(x, y);
            if (x == to.X && y == to.Y) yield break;
            // Both tests read this one value, so a step can be diagonal; as -height <= width, at
            // least one holds. (0, 0) to (3, 1) gives (0, 0), (1, 0), (2, 1), (3, 1).
            int twice = 2 * error;
            if (twice >= -height)
            {
                error -= height;
                x += stepX;
            }
            if (twice <= width)
            {
                error += width;
                y += stepY;
            }
        }
    }

    /// <summary>The cells on the way and those beside it that a smooth line touches, each next to the one that it belongs to.</summary>
    public static IEnumerable<Vector2Int> SegmentCoordinatesAA(Vector2Int from, Vector2Int to)
    {
        int width = Math.Abs(to.X - from.X), height = Math.Abs(to.Y - from.Y),
            stepX = from.X < to.X ? 1 : -1, stepY = from.Y < to.Y ? 1 : -1;
        // The length, cut to a whole number, limits which neighbours count. For (0, 0) to (3, 1)
        // it is 3, which adds (1, 1) and (2, 1).
        int error = width - height, reach = Math.Max(1, (int)MathF.Sqrt(width * width + height * height));
        (int x, int y) = (from.X, from.Y);
        while (true)
        {
            yield return new(x, y);
            (int before, int startX) = (error, x);
            if (2 * before >= -width)
            {
                // A step that is due along an axis already at its end finishes the walk.
                if (x == to.X) yield break;
                if (before + height < reach) yield return new(x, y + stepY);
                error -= height;
                x += stepX;
            }
            if (2 * before <= height)
            {
                if (y == to.Y) yield break;
                // x may have moved just above, so the neighbour is counted from startX.
                if (width - before < reach) yield return new(startX + stepX, y);
                error += width;
                y += stepY;
            }
        }
    }
}
