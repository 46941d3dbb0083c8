using Engine;
using KZRA.Core;

namespace OstrelExtra;

public enum Side8
{
    None = 0,
    Top = 1,
    TopRight = 2,
    Right = 3,
    BottomRight = 4,
    Bottom = 5,
    BottomLeft = 6,
    Left = 7,
    TopLeft = 8,
}

public static class Side8Utils
{
    /// <summary>Clockwise.</summary>
    public static readonly IReadOnlyList<Side8> AllSides =
        [Side8.Top, Side8.TopRight, Side8.Right, Side8.BottomRight, Side8.Bottom, Side8.BottomLeft, Side8.Left, Side8.TopLeft];

    /// <summary>Whether the numbers share a bit.</summary>
    public static bool Contains(this Side8 prop, Side8 prop2) => (prop & prop2) != 0;

    public static Vector2Int Dir(this Side8 side) => side switch
    {
        Side8.Top => new(0, 1),
        Side8.TopRight => new(1, 1),
        Side8.Right => new(1, 0),
        Side8.BottomRight => new(1, -1),
        Side8.Bottom => new(0, -1),
        Side8.BottomLeft => new(-1, -1),
        Side8.Left => new(-1, 0),
        Side8.TopLeft => new(-1, 1),
        _ => default,
    };

    /// <summary>The side whose eighth of the circle a direction lies in.</summary>
    public static Side8 FromDir(Vector2Int dir)
    {
        for (Side8 side = Side8.Top; side <= Side8.TopLeft; side++)
            if (Vector3.Angle((Vector2)side.Dir(), (Vector2)dir) <= 22.5f) return side;
        return Side8.None;
    }

    public static Side8 CW(this Side8 side) => Turn(side, 1);

    public static Side8 CCW(this Side8 side) => Turn(side, -1);

    private static Side8 Turn(Side8 side, int eighths) =>
        side is < Side8.Top or > Side8.TopLeft ? Side8.None : (Side8)(MathUtils.Repeat((int)side - 1 + eighths, 8) + 1);
}
