using Engine;
using KZRA.Core;

namespace OstrelExtra.Pathing;

partial class NodeMover
{
    /// <summary>How soon before a junction it looks whether the way is free.</summary>
    private const float LookAhead = 0.5f;

    /// <summary>How much more room than for two vehicles side by side counts as narrow.</summary>
    private const float Spare = 0.3f;

    /// <summary>Seconds: whoever has waited long passes the closer by.</summary>
    private const float Patience = 30;

    private static readonly List<NodeMover> On = [];
    private static readonly List<(Vector3 Start, Vector3 End)> Wanted = [], Held = [];

    public float Cleared => _cleared;
    public string Why = "";
    // How much further its front may go: nobody else enters there.
    private float _cleared, _waited;
    private Vector3 _lastPlace;

    static NodeMover() => RunReset.Register(static () =>
    {
        On.Clear();
        Wanted.Clear();
        Held.Clear();
    });

    /// <summary>The line from tail to front, seen from above.</summary>
    private (Vector3, Vector3) Body
    {
        get
        {
            Vector3 place = Transform.Position.Flat(), forward = Transform.Forward.Flat().Normalized;
            return (place - forward * length.Y, place + forward * length.X);
        }
    }

    /// <summary>
    /// Before a junction: whether it may enter. It does so only if it can leave on the other side, so that nobody ever stands in
    /// the way of those who come from elsewhere.
    /// </summary>
    private bool HasRightOfWay()
    {
        _cleared = MathF.Max(_cleared - Vector3.Distance(_lastPlace, Transform.Position), 0);
        _lastPlace = Transform.Position;
        float look = length.X + LookAhead + moveSpeed * FrameTime.Step;
        if (IsSomeoneInTheWay(look))
        {
            _waited += FrameTime.Step;
            return false;
        }
        if (length.X + _cleared > look) return true;
        float end = EndOfJunction(length.X + _cleared, look);
        if (end == 0) return true;
        _waited += FrameTime.Step;
        if (!IsFree(end)) return false;
        _waited = 0;
        _cleared = end - length.X;
        return true;
    }

    /// <summary>
    /// Where its front may stop again once it has entered the next junction: behind it, as far as that takes it to stand straight, but
    /// not in another one. 0 if none begins within sight.
    /// </summary>
    /// <param name="passed">What ends before that is behind it, or its own already.</param>
    private float EndOfJunction(float passed, float sight)
    {
        float end = 0, start = WayTo(LatestSegment.To!) - NodeMoverUtils.GetDistance(LatestSegment.From!, LatestSegment.To!);
        for (int i = 1; i < _latestPath.Count && start < MathF.Max(sight, end + length.X); i++)
        {
            foreach (Junctions.Narrow narrow in Junctions.On(_latestPath[i - 1], _latestPath[i], width + Spare))
            {
                if (start + narrow.To <= passed) continue;
                if (end == 0 && start + narrow.From > sight) return 0;
                if (end > 0 && start + narrow.From > end) return MathF.Min(end + length.X, start + narrow.From);
                end = MathF.Max(end, start + narrow.To);
            }
            start += NodeMoverUtils.GetDistance(_latestPath[i - 1], _latestPath[i]);
        }
        return end == 0 ? 0 : end + length.X;
    }

    /// <summary>Right before it stands one that came another way. Those who overlap already may part.</summary>
    private bool IsSomeoneInTheWay(float look)
    {
        Wanted.Clear();
        foreach (NodeMover other in On)
        {
            if (other == this || other.passThrough) continue;
            float reach = look + MathF.Max(other.length.X, other.length.Y) + width + other.width;
            if ((Transform.Position - other.Transform.Position).LengthSquared > reach * reach) continue;
            if (Wanted.Count == 0) ListWay(length.X, look, Wanted);
            float apart = (width + other.width) / 2 * MathF.Max(1 - _waited / Patience, 0.25f);
            if (Junctions.Distance(Body, other.Body) < apart) continue;
            foreach ((Vector3, Vector3) wanted in Wanted)
                if (Junctions.Distance(wanted, other.Body) < apart) { Why = "B " + other.Object.Name; return true; }
        }
        return false;
    }

    /// <summary>Nobody else is on its way, or has leave to go there, up to a distance.</summary>
    private bool IsFree(float end)
    {
        ListWay(length.X, end, Wanted);
        float closeness = MathF.Max(1 - _waited / Patience, 0.25f);
        foreach (NodeMover other in On)
        {
            if (other == this || other.passThrough) continue;
            float apart = (width + other.width) / 2 * closeness;
            if (Vector3.Distance(Transform.Position, other.Transform.Position) > end + other.length.X + other.length.Y + other._cleared + apart) continue;
            Held.Clear();
            if (other._cleared > 0) other.ListWay(0, other.length.X + other._cleared, Held);
            Held.Add(other.Body);
            foreach ((Vector3, Vector3) wanted in Wanted)
                foreach ((Vector3, Vector3) held in Held)
                    if (Junctions.Distance(wanted, held) < apart) { Why = $"J {other.Object.Name} end {end:0.0} held {held} wanted {wanted}"; return false; }
        }
        return true;
    }

    /// <summary>The straight pieces of its way between two distances from here.</summary>
    private void ListWay(float from, float to, List<(Vector3 Start, Vector3 End)> into)
    {
        into.Clear();
        Vector3 place = Transform.Position.Flat();
        float start = 0;
        for (int i = Math.Min(1, _latestPath.Count - 1); i >= 0 && i < _latestPath.Count && start < to; i++)
        {
            Vector3 next = _latestPath[i].Transform.Position.Flat();
            float step = Vector3.Distance(place, next), end = start + step;
            if (end > from && step > 0)
                into.Add((Vector3.Lerp(place, next, (from - start) / step), Vector3.Lerp(place, next, (to - start) / step)));
            (place, start) = (next, end);
        }
    }
}
