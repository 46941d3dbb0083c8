/*
 * Finds the colliders that overlap in each round and keeps one Meeting for each pair. Run first
 * lets every body look for overlaps, which marks the pairs with the round's number, then has all
 * meetings tell their listeners, and last drops those that were not marked. That order matters: a
 * pair that has parted must be told before it is forgotten.
 */
namespace Engine;

/// <summary>Tells components whose colliders meet, stay together and part.</summary>
internal static class Contacts
{
    [RunState] public static readonly List<Collider> Colliders = [];
    [RunState] public static readonly List<Body> Bodies = [];

    [RunState] private static readonly HashSet<(Collider, Collider)> Ignored = [];
    [RunState] private static readonly List<Meeting> Meetings = [];
    private static int _round;

    public static void Ignore(Collider one, Collider other, bool ignore)
    {
        if (ignore) Ignored.Add(Pair(one, other));
        else Ignored.Remove(Pair(one, other));
    }

    /// <summary>
    /// Puts the lower id first, so that a pair is the same key whichever collider found the other.
    /// </summary>
    private static (Collider, Collider) Pair(Collider one, Collider other) =>
        one.InstanceId < other.InstanceId ? (one, other) : (other, one);

    public static void Run()
    {
        // Without bodies, old meetings still need a round in which to tell that they have ended.
        if (Bodies.Count == 0 && Meetings.Count == 0) return;
        _round++;
        foreach (Body body in Bodies) FindMeetings(body);
        for (int i = 0; i < Meetings.Count; i++) Meetings[i].Tell(_round);
        Meetings.RemoveAll(static m => m.LastRound != _round);
    }

    private static void FindMeetings(Body body)
    {
        var own = Lend<List<Collider>>.Take();
        body.Object.GetAllInChildren(own);
        foreach (Collider one in own)
        {
            if (!one.IsOn) continue;
            // Colliders below the same body belong to it and do not meet each other.
            foreach (Collider other in Colliders)
                if (!other.Transform.IsBelow(body.Transform) && BoxOverlap.Test(one, other)) Meet(Pair(one, other));
        }
        Lend<List<Collider>>.Return(own);
    }

    private static void Meet((Collider, Collider) pair)
    {
        // A pair that is ignored while together is no longer marked, so it is told that it has
        // parted.
        if (Ignored.Contains(pair)) return;
        Meeting? known = null;
        foreach (Meeting meeting in Meetings)
            if (meeting.Pair == pair) known = meeting;
        // Two bodies can find the same pair in one round; the second finds it known and adds
        // nothing.
        if (known == null) Meetings.Add(known = new(pair, _round));
        known.LastRound = _round;
    }
}
