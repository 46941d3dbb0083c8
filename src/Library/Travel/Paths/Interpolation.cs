using Engine;
using KZRA.Core;

namespace OstrelExtra.Pathing;

/// <summary>A place between two neighbouring points of a path.</summary>
public sealed class Interpolation
{
    public readonly float ratio;
    public readonly Point point1, point2;

    public Interpolation(Point point) : this(point, point, 0) { }

    /// <summary>At the very end of a stretch, only the point there counts.</summary>
    public Interpolation(Point point1, Point point2, float ratio)
    {
        this.ratio = ratio;
        this.point1 = ratio == 1 ? point2 : point1;
        this.point2 = ratio == 0 ? point1 : point2;
    }

    public int index1 => point1.index;
    public int index2 => point2.index;

    public Vector3 position => Vector3.Lerp(point1.pos, point2.pos, ratio);
    public Vector3 direction => Vector3.Lerp(point1.dir, point2.dir, ratio);
    public Vector3 up => Vector3.Lerp(point1.up, point2.up, ratio);
    public float totalDist => point1.totalDist + (point2.totalDist - point1.totalDist) * Math.Clamp(ratio, 0, 1);

    /// <summary>The direction without bends between the points.</summary>
    public Vector3 snapDirection => point1.dir;
    public Vector3 snapUp => point1.up;

    /// <summary>On a curve through the points, if the path goes on at both sides.</summary>
    public Vector3 smoothPosition => point1.prev is { } before && point2.next is { } after
        ? Math3DUtils.GetCatmullRomPosition(ratio, before.pos, point1.pos, point2.pos, after.pos)
        : position;
}
