using Engine;

namespace OstrelExtra;

/// <summary>A line without ends.</summary>
public readonly record struct LineEquation(Vector3 Point, Vector3 Direction)
{
    public Vector3 Evaluate(float length) => Point + Direction * length;

    /// <summary>
    /// Where the line reaches a coordinate, such as the ground's height. Of several, the first that it can reach counts; null if
    /// there is none.
    /// </summary>
    public Vector3? EvaluateAt(float? x = null, float? y = null, float? z = null) =>
        Reach(x - Point.X, Direction.X) ?? Reach(y - Point.Y, Direction.Y) ?? Reach(z - Point.Z, Direction.Z);

    private Vector3? Reach(float? way, float speed) => way / speed is { } length && float.IsFinite(length) ? Evaluate(length) : null;
}
