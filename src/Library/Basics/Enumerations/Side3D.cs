using Engine;

namespace OstrelExtra;

public enum Side3D
{
    None = 0,
    Top = 1,
    Right = 2,
    Front = 3,
    Bottom = 4,
    Left = 5,
    Back = 6,
}

public static class Side3DUtils
{
    public static readonly IReadOnlyList<Side3D> AllSides =
        [Side3D.Top, Side3D.Right, Side3D.Front, Side3D.Bottom, Side3D.Left, Side3D.Back];
    public static readonly IReadOnlyList<Side3D> XZSides = [Side3D.Right, Side3D.Front, Side3D.Left, Side3D.Back];

    /// <summary>Whether the numbers share a bit.</summary>
    public static bool Contains(this Side3D prop, Side3D prop2) => (prop & prop2) != 0;

    public static Vector3Int Dir(this Side3D side) => side switch
    {
        Side3D.Top => new(0, 1, 0),
        Side3D.Right => new(1, 0, 0),
        Side3D.Front => new(0, 0, 1),
        Side3D.Bottom => new(0, -1, 0),
        Side3D.Left => new(-1, 0, 0),
        Side3D.Back => new(0, 0, -1),
        _ => default,
    };

    public static Axis GetAxis(this Side3D side) => side switch
    {
        Side3D.Top or Side3D.Bottom => Axis.Y,
        Side3D.Right or Side3D.Left => Axis.X,
        Side3D.Front or Side3D.Back => Axis.Z,
        _ => 0,
    };

    /// <summary>Only for the sides that their axis points to.</summary>
    public static Axis GetAxisExact(this Side3D side) => side is Side3D.Top or Side3D.Right or Side3D.Front ? side.GetAxis() : 0;

    /// <summary>The side of the largest component; none if two are equally large.</summary>
    public static Side3D FromDir(Vector3 dir)
    {
        float x = MathF.Abs(dir.X), y = MathF.Abs(dir.Y), z = MathF.Abs(dir.Z);
        if (x > y && x > z) return dir.X > 0 ? Side3D.Right : Side3D.Left;
        if (y > x && y > z) return dir.Y > 0 ? Side3D.Top : Side3D.Bottom;
        if (z > x && z > y) return dir.Z > 0 ? Side3D.Front : Side3D.Back;
        return Side3D.None;
    }

    public static Side3D FromDirExact(Vector3Int dir)
    {
        for (Side3D side = Side3D.Top; side <= Side3D.Back; side++)
            if (side.Dir() == dir) return side;
        return Side3D.None;
    }

    public static bool IsDir(this Side3D side, Vector3 dir, float angle = 45) => Vector3.Angle(side.Dir(), dir) <= angle;

    public static Side3D Flip(this Side3D side) => side switch
    {
        Side3D.Top => Side3D.Bottom,
        Side3D.Right => Side3D.Left,
        Side3D.Front => Side3D.Back,
        Side3D.Bottom => Side3D.Top,
        Side3D.Left => Side3D.Right,
        Side3D.Back => Side3D.Front,
        _ => Side3D.None,
    };

    /// <summary>The next side clockwise, seen from above.</summary>
    public static Side3D XZCW(this Side3D side) => side switch
    {
        Side3D.Right => Side3D.Back,
        Side3D.Back => Side3D.Left,
        Side3D.Left => Side3D.Front,
        Side3D.Front => Side3D.Right,
        _ => side,
    };
}
