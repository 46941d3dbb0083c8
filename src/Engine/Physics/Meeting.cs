/*
 * Tells both sides of a pair that they have met, are still together or have parted. Contacts sets
 * LastRound whenever it finds the overlap, and Tell compares it and the first round with the
 * current one to choose the callback.
 */
namespace Engine;

/// <summary>Two colliders that are together since a round of fixed steps.</summary>
internal sealed class Meeting((Collider One, Collider Other) pair, int firstRound)
{
    /// <summary>
    /// Read once, so entering and leaving go to the same interface even if IsTrigger changes in
    /// between.
    /// </summary>
    private readonly bool _isTrigger = pair.One.IsTrigger || pair.Other.IsTrigger;

    public (Collider, Collider) Pair => pair;

    public int LastRound { get; set; }

    public void Tell(int round)
    {
        Tell(pair.One, pair.Other, round);
        Tell(pair.Other, pair.One, round);
    }

    private void Tell(Collider to, Collider other, int round)
    {
        // Bodies that are switched off are found too, so their listeners still hear of a parting.
        Body? body = to.GetInParents<Body>(includeInactive: true);
        TellComponents(to.Object, other, round);
        // The body's object hears it as well, but not twice if it is the collider's own.
        if (body != null && body.Object != to.Object) TellComponents(body.Object, other, round);
        // Only the first touch of something solid ends a flight, and only after the listeners have
        // been told.
        if (!_isTrigger && round == firstRound) body?.Land(other);
    }

    private void TellComponents(SceneObject on, Collider other, int round)
    {
        for (int i = 0; i < on.Components.Count; i++)
        {
            SceneComponent component = on.Components[i];
            // Caught for each component, so that one that fails does not keep the news from the
            // rest.
            try
            {
                if (_isTrigger) Tell(component as ITriggerListener, other, round);
                else Tell(component as IContactListener, other, round);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, component);
            }
        }
    }

    private void Tell(ITriggerListener? listener, Collider other, int round)
    {
        // Parting is checked first. With first round 7 and last round 8, round 7 tells entered, 8
        // stayed and 9 left.
        if (LastRound != round) listener?.OnTriggerLeft(other);
        else if (round == firstRound) listener?.OnTriggerEntered(other);
        else listener?.OnTriggerStayed(other);
    }

    private void Tell(IContactListener? listener, Collider other, int round)
    {
        if (LastRound != round) listener?.OnContactLeft(other);
        else if (round == firstRound) listener?.OnContactEntered(other);
        else listener?.OnContactStayed(other);
    }
}
