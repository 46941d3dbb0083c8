using Engine;
using KZRA.Core;

namespace OstrelExtra.Pathing;

partial class NodeMover
{
    /// <summary>How soon before a junction it looks whether the way is free.</summary>
    private const float LookAhead = 0.5f;

    /// <summary>How much more room than for two vehicles side by side counts as narrow.</summary>
    private const float Spare = 0.3f;

    /// <summary>Seconds. Whoever has waited so long goes on as far as nobody stands before it: everybody may be waiting for it.</summary>
    private const float Patience = 8;

    /// <summary>The same for one of several who wait for each other: nobody else will make way.</summary>
    private const float PatienceInCircle = 0.5f;

    /// <summary>Seconds, until it drives through whoever blocks it: better than a yard that stands still.</summary>
    private const float GivesUp = 20;

    /// <summary>Seconds between two looks of one that waits.</summary>
    private const float LookInterval = 0.2f;

    [RunState] private static readonly List<NodeMover> Movers = [];
    private static readonly List<(Vector3 Start, Vector3 End)> Wanted = [], Held = [];

    /// <summary>How much further its front may go: nobody else enters there.</summary>
    private float _cleared;

    /// <summary>For how much further it looks at nobody, because it has given up.</summary>
    private float _blind;

    /// <summary>How long it has waited, and after how long it looks again, in seconds.</summary>
    private float _waited, _looksAt;

    private Vector3 _lastPlace;

    /// <summary>Whom it has met last. While it is held up, it waits for that one.</summary>
    private NodeMover? _waitsFor;

    /// <summary>How far its middle line reaches ahead. All around that line, also at its ends, it needs half its width.</summary>
    private float Nose => length.X - width / 2;

    /// <summary>Its middle line, seen from above.</summary>
    private (Vector3, Vector3) Body
    {
        get
        {
            Vector3 place = Transform.Position.Flat(), forward = Transform.Forward.Flat().Normalized;
            return (place - forward * (length.Y - width / 2), place + forward * Nose);
        }
    }

    /// <summary>Where ways meet or cross, only one may enter at a time, and the others wait outside.</summary>
    /// <returns>Whether it may drive on in this frame.</returns>
    private bool TakeRightOfWay()
    {
        UseClearance();
        float sight = length.X + LookAhead + moveSpeed * FrameTime.Step;
        if (_waited > GivesUp) (_waited, _cleared, _blind) = (0, length.X + length.Y, (length.X + length.Y) * 2);
        if (_blind > 0) return true;
        bool isBlocked = IsSomeoneInTheWay(sight);
        if (!isBlocked && length.X + _cleared > sight) return true;
        bool looks = !isBlocked && (_waited == 0 || _waited >= _looksAt);
        if (looks && TryClearJunction(sight)) return true;
        _waited += FrameTime.Step;
        if (!looks) return false;
        _looksAt = _waited + LookInterval;
        if (_waited < PatienceInCircle || _waited < Patience && !WaitsInCircle()) return false;
        _cleared = length.X + length.Y;
        return true;
    }

    /// <summary>Notes who is in its way.</summary>
    /// <returns>True: somebody is.</returns>
    private bool WaitFor(NodeMover other)
    {
        _waitsFor = other;
        return true;
    }

    /// <summary>Whom it waits for waits for it, too, perhaps by way of others.</summary>
    private bool WaitsInCircle()
    {
        NodeMover? other = _waitsFor;
        for (int i = 0; i < Movers.Count && other is { IsHeldUp: true }; i++, other = other._waitsFor)
            if (other == this) return true;
        return false;
    }

    private void UseClearance()
    {
        float moved = Vector3.Distance(_lastPlace, Transform.Position);
        (_cleared, _blind) = (MathF.Max(_cleared - moved, 0), MathF.Max(_blind - moved, 0));
        _lastPlace = Transform.Position;
    }

    /// <summary>Gets the next junction within sight for itself, unless somebody else is there.</summary>
    private bool TryClearJunction(float sight)
    {
        float end = EndOfJunction(length.X + _cleared, sight);
        if (end > 0 && !IsFree(end)) return false;
        _waited = _looksAt = 0;
        if (end > 0) _cleared = end - length.X;
        return true;
    }

    private void LeaveJunction() => _cleared = _blind = 0;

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
            foreach (Junctions.Narrow narrow in Junctions.On(_latestPath[i - 1], _latestPath[i], width + Spare, length.X))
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

    /// <summary>Right before it stands one that came another way.</summary>
    private bool IsSomeoneInTheWay(float sight)
    {
        Wanted.Clear();
        foreach (NodeMover other in Movers)
        {
            if (other == this || other.passThrough || other.LatestSegment == LatestSegment) continue;
            float reach = sight + MathF.Max(other.length.X, other.length.Y) + width + other.width;
            if ((Transform.Position - other.Transform.Position).LengthSquared > reach * reach) continue;
            if (Wanted.Count == 0) ListWay(length.X, sight, Wanted);
            if (IsNear(Wanted, other)) return WaitFor(other);
        }
        return false;
    }

    /// <summary>Nobody else is on its way, or has leave to go there, up to a distance.</summary>
    private bool IsFree(float end)
    {
        ListWay(length.X, end, Wanted);
        foreach (NodeMover other in Movers)
        {
            if (other == this || other.passThrough || other.LatestSegment == LatestSegment) continue;
            float apart = RoomFor(other), reach = end + other.length.X + other.length.Y + other._cleared + apart;
            if ((Transform.Position - other.Transform.Position).LengthSquared > reach * reach) continue;
            if (IsNear(Wanted, other)) return !WaitFor(other);
            if (other._cleared == 0) continue;
            other.ListWay(0, other.length.X + other._cleared, Held);
            foreach ((Vector3, Vector3) held in Held)
                if (IsNear(Wanted, held, apart)) return !WaitFor(other);
        }
        return true;
    }

    /// <summary>Whoever has waited long squeezes past.</summary>
    private float RoomFor(NodeMover other) => (width + other.width) / 2 * MathF.Max(1 - _waited / Patience / 4, 0.5f);

    /// <summary>Whether a way comes too near to another mover. Two that stand close together already may part.</summary>
    private bool IsNear(List<(Vector3, Vector3)> way, NodeMover other) =>
        IsNear(way, other.Body, MathF.Min(RoomFor(other), Junctions.Distance(Body, other.Body) - 0.01f));

    private static bool IsNear(List<(Vector3, Vector3)> way, (Vector3, Vector3) line, float apart)
    {
        foreach ((Vector3, Vector3) piece in way)
            if (Junctions.Distance(piece, line) < apart) return true;
        return false;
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
            {
                into.Add((Vector3.Lerp(place, next, (from - start) / step), Vector3.Lerp(place, next, (to - start) / step)));
                // Before it turns, its front reaches beyond the corner.
                if (to > end) into.Add((next, next + (next - place) * (MathF.Min(to - end, Nose) / step)));
            }
            (place, start) = (next, end);
        }
    }
}
