namespace Engine;

/// <summary>Two colliders that are together since a round of fixed steps.</summary>
internal sealed class Meeting((Collider One, Collider Other) pair, int firstRound)
{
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
        Body? body = to.GetInParents<Body>(includeInactive: true);
        TellComponents(to.Object, other, round);
        if (body != null && body.Object != to.Object) TellComponents(body.Object, other, round);
        if (!_isTrigger && round == firstRound) body?.Land(other);
    }

    private void TellComponents(SceneObject on, Collider other, int round)
    {
        for (int i = 0; i < on.Components.Count; i++)
        {
            SceneComponent component = on.Components[i];
            try
            {
                if (_isTrigger && component is ITriggerListener trigger)
                {
                    if (LastRound != round) trigger.OnTriggerLeft(other);
                    else if (round == firstRound) trigger.OnTriggerEntered(other);
                    else trigger.OnTriggerStayed(other);
                }
                else if (!_isTrigger && component is IContactListener contact)
                {
                    if (LastRound != round) contact.OnContactLeft(other);
                    else if (round == firstRound) contact.OnContactEntered(other);
                    else contact.OnContactStayed(other);
                }
            }
            catch (Exception exception)
            {
                Log.Exception(exception, component);
            }
        }
    }
}
