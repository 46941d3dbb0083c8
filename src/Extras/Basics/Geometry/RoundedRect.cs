using Engine;

namespace OstrelExtra;

/// <summary>The outline of a rectangle with round corners, around its middle. One can walk along it.</summary>
public sealed class RoundedRect
{
    private readonly Vector2 _straight;

    /// <param name="size">Width and height.</param>
    /// <param name="radius">Of the corners; at most half of the shorter side.</param>
    public RoundedRect(Vector2 size, float radius)
    {
        Size = size;
        Radius = Math.Min(radius, Math.Min(size.X, size.Y) / 2);
        _straight = size - new Vector2(2, 2) * Radius;
        Circumference = 2 * (_straight.X + _straight.Y) + 2 * MathF.PI * Radius;
    }

    public Vector2 Size { get; }

    public float Radius { get; }

    public float Circumference { get; }

    /// <summary>A point and the way on from there, clockwise from the middle of the upper edge.</summary>
    /// <param name="part">Of the whole outline, 0 to 1. It goes round and round.</param>
    public (Vector2 Point, Vector2 Direction) GetPoint(float part)
    {
        // Half of the upper edge lies behind the start.
        float way = (part - MathF.Floor(part)) * Circumference + _straight.X / 2;
        if (way >= Circumference) way -= Circumference;
        for (int side = 0; ; side++)
        {
            Vector2 along = Turned(Vector2.Right, side), outward = Turned(Vector2.Up, side);
            bool isFlat = side % 2 == 0;
            (float edge, float across) = isFlat ? (_straight.X, _straight.Y) : (_straight.Y, _straight.X);
            if (way <= edge || side == 4) return (outward * (across / 2 + Radius) + along * (way - edge / 2), along);
            way -= edge;
            float arc = MathF.PI / 2 * Radius;
            if (way < arc)
            {
                (float sin, float cos) = MathF.SinCos(way / Radius);
                return (outward * (across / 2 + Radius * cos) + along * (edge / 2 + Radius * sin), along * cos - outward * sin);
            }
            way -= arc;
        }
    }

    /// <summary>Turns by so many quarters, clockwise.</summary>
    private static Vector2 Turned(Vector2 v, int quarters)
    {
        for (; quarters > 0; quarters--) v = new(v.Y, -v.X);
        return v;
    }
}
