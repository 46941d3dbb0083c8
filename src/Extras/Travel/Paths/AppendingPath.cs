using Engine;

namespace OstrelExtra.Pathing;

/// <summary>A path that grows at its end and can be cut off at its start, such as the track behind something that moves.</summary>
public sealed class AppendingPath
{
    private readonly List<Point> _points = [];

    public IReadOnlyList<Point> Points => _points;

    public float Length => _points.Count > 0 ? _points[^1].totalDist : 0;

    public void Clear() => _points.Clear();

    /// <summary>Straight on, the last point moves along; only a bend makes a new one.</summary>
    public void Append(Vector3 v)
    {
        if (_points.Count == 0)
        {
            _points.Add(new(0, v, Vector3.Forward, Vector3.Up, 0, 0));
            return;
        }
        Point last = _points[^1];
        if (last.pos.Equals(v)) return;
        if (last.prev is { } before && Vector3.Angle(v - last.pos, last.pos - before.pos) == 0)
        {
            _points.RemoveAt(_points.Count - 1);
            last = before;
        }
        float way = Vector3.Distance(last.pos, v);
        Point added = new(last.index + 1, v, (v - last.pos) / way, Vector3.Up, way, last.totalDist + way) { prev = last };
        last.next = added;
        last.dir = added.dir;
        _points.Add(added);
    }

    /// <summary>Takes a length away; nothing remains if the path is shorter.</summary>
    public void TrimStart(float distance)
    {
        if (distance <= 0) return;
        int start = _points.FindLastIndex(point => point.totalDist <= distance);
        if (distance > Length || start < 0)
        {
            Clear();
            return;
        }
        _points.RemoveRange(0, start);
        Point first = _points[0];
        float rest = distance - first.totalDist;
        if (rest > 0 && first.next is { } next)
        {
            first.pos = Vector3.Lerp(first.pos, next.pos, rest / next.deltaDist);
            next.deltaDist -= rest;
        }
        foreach (Point point in _points)
        {
            point.index -= start;
            point.totalDist -= distance;
        }
        first.deltaDist = first.totalDist = 0;
        first.prev = null;
    }

    /// <summary>Beyond the ends are the ends; null if there are no points.</summary>
    public Interpolation? Interpolate(float dist) => PathProcessUtils.Interpolate(_points, Math.Clamp(dist, 0, Length));

    /// <inheritdoc cref="Interpolate"/>
    public Interpolation? InterpolateFromEnd(float dist) => Interpolate(Length - dist);
}
