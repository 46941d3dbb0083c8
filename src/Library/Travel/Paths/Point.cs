using Engine;
using OstrelExtra.Points;

namespace OstrelExtra.Pathing;

/// <summary>A point of a path that was measured. None stands before or after the ends of an open path.</summary>
public class Point : ALinked3DPoint<Point>
{
    /// <param name="deltaDist">The length of the way from the point before.</param>
    /// <param name="totalDist">The length of the way from the start.</param>
    public Point(int index, Vector3 pos, Vector3 dir, Vector3 up, float deltaDist, float totalDist) =>
        (Index, Pos, Dir, Up, DeltaDist, TotalDist) = (index, pos, dir, up, deltaDist, totalDist);

    public int index { get => Index; set => Index = value; }
    public Vector3 pos { get => Pos; set => Pos = value; }
    public Vector3 dir { get => Dir; set => Dir = value; }
    public Vector3 up { get => Up; set => Up = value; }
    public float deltaDist { get => DeltaDist; set => DeltaDist = value; }
    public float totalDist { get => TotalDist; set => TotalDist = value; }
    public Point? prev { get => Prev; set => Prev = value; }
    public Point? next { get => Next; set => Next = value; }

    public void UpdateLinked(Point? pprev, Point? pnext) => (Prev, Next) = (pprev, pnext);
}
