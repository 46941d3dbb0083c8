namespace Engine;

/// <summary>A way through points, straight from one to the next or smooth, that is travelled at an even pace.</summary>
internal sealed class MotionPath
{
    private const int StepsInCurve = 16;

    private readonly List<Vector3> _points = [];
    // How far each point is from the first.
    private readonly List<float> _lengths = [];

    public MotionPath(IReadOnlyList<Vector3> corners, bool isSmooth)
    {
        Add(corners[0]);
        for (int i = 0; i + 1 < corners.Count; i++)
        {
            for (int step = 1; isSmooth && step < StepsInCurve; step++)
                Add(Between(
                    corners[Math.Max(i - 1, 0)], corners[i], corners[i + 1], corners[Math.Min(i + 2, corners.Count - 1)],
                    step / (float)StepsInCurve));
            Add(corners[i + 1]);
        }
    }

    public Vector3 At(float part)
    {
        if (_points.Count == 1) return _points[0];
        float length = _lengths[^1] * part;
        int next = _lengths.BinarySearch(length);
        if (next < 0) next = ~next;
        next = Math.Clamp(next, 1, _points.Count - 1);
        float span = _lengths[next] - _lengths[next - 1];
        return span <= 0 ? _points[next] : Vector3.LerpUnclamped(_points[next - 1], _points[next], (length - _lengths[next - 1]) / span);
    }

    private void Add(Vector3 point)
    {
        _lengths.Add(_points.Count == 0 ? 0 : _lengths[^1] + Vector3.Distance(_points[^1], point));
        _points.Add(point);
    }

    /// <summary>Runs from b to c, at both in the direction of their neighbours.</summary>
    private static Vector3 Between(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t) =>
        (b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) + (b * 3 - a - c * 3 + d) * (t * t * t)) / 2;
}
