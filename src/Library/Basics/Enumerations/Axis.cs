using Engine;

namespace OstrelExtra;

[Flags]
public enum Axis
{
    X = 1,
    Y = 2,
    Z = 4,
}

public static class AxisUtils
{
    public static readonly IReadOnlyList<Axis> Axes = [Axis.X, Axis.Y, Axis.Z];

    public static bool IsAll(this Axis axis) => axis.Contains(Axis.X | Axis.Y | Axis.Z);

    /// <summary>All flags of the second are in the first.</summary>
    public static bool Contains(this Axis prop, Axis prop2) => (prop & prop2) == prop2;

    /// <summary>The side that a single axis points to.</summary>
    public static Side3D Side(this Axis axis) => axis switch
    {
        Axis.X => Side3D.Right,
        Axis.Y => Side3D.Top,
        Axis.Z => Side3D.Front,
        _ => Side3D.None,
    };

    public static Vector3Int Dir(this Axis axis) => axis.Side().Dir();

    /// <summary>The component of a single axis; 0 for several.</summary>
    public static float GetValue(this Axis axis, Vector3 vec) => axis switch
    {
        Axis.X => vec.X,
        Axis.Y => vec.Y,
        Axis.Z => vec.Z,
        _ => 0,
    };

    public static void SetValue(this Axis axis, ref Vector3 vec, float val)
    {
        if (axis.Contains(Axis.X)) vec.X = val;
        if (axis.Contains(Axis.Y)) vec.Y = val;
        if (axis.Contains(Axis.Z)) vec.Z = val;
    }

    public static IEnumerable<Axis> Separate(this Axis axis)
    {
        foreach (Axis single in Axes)
            if (axis.Contains(single)) yield return single;
    }

    public static void TransferValue(this Axis axis, Vector3 from, ref Vector3 to)
    {
        if (axis.Contains(Axis.X)) to.X = from.X;
        if (axis.Contains(Axis.Y)) to.Y = from.Y;
        if (axis.Contains(Axis.Z)) to.Z = from.Z;
    }
}
