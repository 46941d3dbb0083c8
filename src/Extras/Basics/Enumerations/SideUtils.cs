using Engine;

namespace OstrelExtra;

public static class SideUtils
{
    public static readonly IReadOnlyList<Side> AllSides = [Side.Top, Side.Right, Side.Bottom, Side.Left];

    /// <summary>Whether the numbers share a bit.</summary>
    public static bool Contains(this Side prop, Side prop2) => (prop & prop2) != 0;

    public static Vector2Int Dir(this Side side) => side switch
    {
        Side.Top => new(0, 1),
        Side.Right => new(1, 0),
        Side.Bottom => new(0, -1),
        Side.Left => new(-1, 0),
        _ => default,
    };

    /// <summary>The side of the larger component; none if both are equally large.</summary>
    public static Side FromDir(Vector2 dir)
    {
        float x = MathF.Abs(dir.X), y = MathF.Abs(dir.Y);
        if (x > y) return dir.X > 0 ? Side.Right : Side.Left;
        if (y > x) return dir.Y > 0 ? Side.Top : Side.Bottom;
        return Side.None;
    }

    /// <summary>Clockwise for one who looks at the side from behind the screen: top, left, bottom, right.</summary>
    public static Side CW(this Side side) => side switch
    {
        Side.Top => Side.Left,
        Side.Left => Side.Bottom,
        Side.Bottom => Side.Right,
        Side.Right => Side.Top,
        _ => Side.None,
    };

    /// <summary>The way back of <see cref="CW"/>.</summary>
    public static Side CCW(this Side side) => side.CW().Flip();

    public static Side Flip(this Side side) => side switch
    {
        Side.Top => Side.Bottom,
        Side.Right => Side.Left,
        Side.Bottom => Side.Top,
        Side.Left => Side.Right,
        _ => Side.None,
    };
}
