using Engine;

namespace OstrelExtra.Pathing;

/// <summary>A way that a <see cref="Mover_V2"/> can take: it knows the place at every distance.</summary>
public abstract class Movement
{
    public float Length { get; protected set; }

    public float Distance { get; private set; }

    public Vector3 Position { get; protected set; }
    public Quaternion Rotation { get; protected set; } = Quaternion.Identity;

    public bool CanComplete => Distance >= Length;

    public void SetToBegin() => SetDistance(0);

    public void SetToEnd() => SetDistance(Length);

    public void IncrementDistance(float d) => SetDistance(Distance + d);

    public void SetDistance(float d)
    {
        Distance = Math.Clamp(d, 0, Length);
        UpdateCurrentMovement();
    }

    protected abstract void UpdateCurrentMovement();
}

/// <summary>Goes straight to another place.</summary>
public sealed class MovementDirect : Movement
{
    private readonly Vector3 _from, _to;

    public MovementDirect(Vector3 from, Vector3 to, Vector3? up = null)
    {
        (_from, _to) = (from, to);
        Length = Vector3.Distance(from, to);
        Rotation = Quaternion.LookRotation(to - from, up);
    }

    protected override void UpdateCurrentMovement() => Position = Length == 0 ? _to : Vector3.Lerp(_from, _to, Distance / Length);
}

/// <summary>Goes from point to point along a fixed path.</summary>
public class MovementFixedPath : Movement
{
    private readonly ProcessedLinearPath _path;

    public MovementFixedPath(ProcessedLinearPath path) => (_path, Length) = (path, path.length);

    public MovementFixedPath(IEnumerable<Vector3> points) : this(new ProcessedLinearPath(new() { points = [.. points] })) { }

    protected override void UpdateCurrentMovement()
    {
        if (_path.Interpolate(Distance) is not { } place) return;
        Position = _path.GetPosition(Distance);
        Rotation = Quaternion.LookRotation(place.snapDirection, place.snapUp);
    }
}

/// <summary>Goes from node to node.</summary>
public sealed class MovementNodes(IEnumerable<OWNode> nodes) : MovementFixedPath(nodes.Select(static node => node.Transform.Position));

/// <summary>Along a path of the scene, or a part of it, in either direction.</summary>
public sealed class MovementSimplePath : Movement
{
    private readonly SimplePath _path;
    private readonly float _from;
    private readonly bool _isReverse;

    /// <param name="from">How far along the path it begins; if it ends before that, it leads back.</param>
    /// <param name="to">The path's end, if left out.</param>
    public MovementSimplePath(SimplePath path, float from = 0, float? to = null)
    {
        float end = to ?? path.ProcessedPath.length;
        (_path, _from, _isReverse, Length) = (path, from, end < from, MathF.Abs(end - from));
    }

    /// <summary>A movement between two places that are given as parts of the path's length.</summary>
    public static MovementSimplePath FromToFactor(SimplePath path, float from, float to) =>
        new(path, from * path.ProcessedPath.length, to * path.ProcessedPath.length);

    protected override void UpdateCurrentMovement()
    {
        float distance = _isReverse ? _from - Distance : _from + Distance;
        if (!_path.GetPathPosition(distance, true, out _, out Vector3 forward, out Vector3 up)) return;
        Position = _path.Transform.PointToWorld(_path.ProcessedPath.GetPosition(distance));
        Rotation = Quaternion.LookRotation(_isReverse ? -forward : forward, up);
    }
}
