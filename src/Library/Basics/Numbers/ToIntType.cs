using Engine;

namespace OstrelExtra;

/// <summary>How a number becomes a whole one.</summary>
public enum ToIntType
{
    Floor = 0,
    Ceil = 1,

    /// <summary>To the nearest; halves go to the even neighbour.</summary>
    Round = 2,
}

public static class ToIntTypeExt
{
    public static int ToInt(this ToIntType type, float f) => (int)type.ToWhole(f);

    public static Vector2Int ToInt(this ToIntType type, Vector2 v) => new(type.ToInt(v.X), type.ToInt(v.Y));

    public static Vector3Int ToInt(this ToIntType type, Vector3 v) => new(type.ToInt(v.X), type.ToInt(v.Y), type.ToInt(v.Z));

    public static long ToLong(this ToIntType type, double d) => (long)type.ToWhole(d);

    private static double ToWhole(this ToIntType type, double d) => type switch
    {
        ToIntType.Floor => Math.Floor(d),
        ToIntType.Ceil => Math.Ceiling(d),
        ToIntType.Round => Math.Round(d),
        _ => Math.Truncate(d),
    };
}
