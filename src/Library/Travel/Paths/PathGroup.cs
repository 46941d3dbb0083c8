using Engine;

namespace OstrelExtra.Pathing;

/// <summary>Several lists of points that make one route, travelled one after the other.</summary>
public sealed class PathGroup
{
    public List<Path> paths = [];

    public int DetailsCount => paths.Sum(static path => path.Count);

    public PointDetail? FirstDetail => GetDetail(0);
    public PointDetail? LastDetail => GetDetail(-1);

    /// <summary>A point counted over all lists, or from the end if the index is negative; null if there is none.</summary>
    public PointDetail? GetDetail(int index)
    {
        if (index < 0) index += DetailsCount;
        return index < 0 ? null : Details().ElementAtOrDefault(index);
    }

    /// <summary>Adds all points to a list, or to a new one.</summary>
    public List<PointDetail> ExplodeGroup(List<PointDetail>? cachedList = null)
    {
        cachedList ??= [];
        cachedList.AddRange(Details());
        return cachedList;
    }

    /// <summary>Between two points, counted over all lists: 2.5 is half way from the third to the fourth.</summary>
    public Vector3 GetPosition(float index)
    {
        index = Math.Clamp(index, 0, Math.Max(0, DetailsCount - 1));
        Vector3 from = GetDetail((int)index)?.position ?? default;
        return Vector3.Lerp(from, GetDetail((int)index + 1)?.position ?? from, index - (int)index);
    }

    /// <summary>How many points stand in the lists before that one.</summary>
    public int GetPointsUntilPath(int pathIndex) => paths.Take(pathIndex).Sum(static path => path.Count);

    public Vector3 WorldPos(Vector3 localPos, SceneComponent? target) => target.OrNull()?.Transform.PointToWorld(localPos) ?? localPos;

    public Vector3 LocalPos(Vector3 worldPos, SceneComponent? target) => target.OrNull()?.Transform.PointFromWorld(worldPos) ?? worldPos;

    private IEnumerable<PointDetail> Details() =>
        paths.SelectMany(static (path, pathIndex) =>
            path.points.Select((position, pointIndex) => new PointDetail(position, pathIndex, pointIndex)));

    public sealed class Path
    {
        [Body] public List<Vector3> points = [];

        public int Count => points.Count;

        public Vector3 this[int index] { get => points[index]; set => points[index] = value; }
    }

    /// <summary>A point, the list it stands in, and its place there.</summary>
    public sealed record PointDetail(Vector3 position, int pathIndex, int pointIndex);
}
