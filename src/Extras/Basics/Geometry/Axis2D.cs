using Engine;

namespace OstrelExtra;

/// <summary>The axes of the screen.</summary>
[Flags]
public enum Axis2D
{
    X = 1,
    Y = 2,
}

public static class Axis2DUtils
{
    public static readonly IReadOnlyList<Axis2D> Axes = [Axis2D.X, Axis2D.Y];

    /// <summary>Whether the two share a flag.</summary>
    public static bool Contains(this Axis2D a, Axis2D b) => (a & b) != 0;

    /// <summary>True for any axis at all.</summary>
    public static bool IsAll(this Axis2D axes) => axes.Contains(Axis2D.X | Axis2D.Y);

    /// <summary>The side that a single axis points to.</summary>
    public static Side Side2D(this Axis2D axis) => axis switch
    {
        Axis2D.X => Side.Right,
        Axis2D.Y => Side.Top,
        _ => Side.None,
    };

    public static Vector2Int Dir(this Axis2D axis) => axis.Side2D().Dir();

    /// <summary>The component of a single axis; 0 for both.</summary>
    public static float GetValue(this Axis2D axis, Vector2 vector) => axis switch
    {
        Axis2D.X => vector.X,
        Axis2D.Y => vector.Y,
        _ => 0,
    };

    public static void SetValue(this Axis2D axis, ref Vector2 vector, float value)
    {
        if (axis.Contains(Axis2D.X)) vector.X = value;
        if (axis.Contains(Axis2D.Y)) vector.Y = value;
    }

    public static IEnumerable<Axis2D> Separate(this Axis2D axes)
    {
        foreach (Axis2D single in Axes)
            if (axes.Contains(single)) yield return single;
    }

    public static void TransferValue(this Axis2D axes, Vector2 from, ref Vector2 to)
    {
        if (axes.Contains(Axis2D.X)) to.X = from.X;
        if (axes.Contains(Axis2D.Y)) to.Y = from.Y;
    }
}
