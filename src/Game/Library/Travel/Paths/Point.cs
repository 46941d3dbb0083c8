using Engine;

namespace OstrelExtra.Pathing;

/// <summary>A point of a path that was measured.</summary>
/// <param name="deltaDist">The length of the way from the point before.</param>
/// <param name="totalDist">The length of the way from the start.</param>
public class Point(int index, Vector3 pos, Vector3 dir, Vector3 up, float deltaDist, float totalDist)
{
    public int index = index;
    public Vector3 pos = pos, dir = dir, up = up;
    public float deltaDist = deltaDist, totalDist = totalDist;

    /// <summary>None at the ends of an open path.</summary>
    public Point? prev, next;

    public void UpdateLinked(Point? pprev, Point? pnext) => (prev, next) = (pprev, pnext);
}
