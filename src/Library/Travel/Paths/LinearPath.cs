using Engine;

namespace OstrelExtra.Pathing;

/// <summary>A way from point to point, as seen from the object that it belongs to.</summary>
public sealed class LinearPath
{
    [Body] public List<Vector3> points = [];

    /// <summary>Leads from the last point back to the first.</summary>
    public bool isClosed;

    public int Count => points.Count;

    public Vector3 this[int index] => points[index];

    /// <summary>A closed way ends with its first point.</summary>
    public IEnumerable<Vector3> CompletePoints() => isClosed && Count > 0 ? points.Append(points[0]) : points;
}
