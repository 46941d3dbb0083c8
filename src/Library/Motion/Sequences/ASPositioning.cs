using Engine;

namespace OstrelExtra.ActionSequence;

/// <summary>Puts an object where another one is.</summary>
public sealed class ASPositioning : ActionSequencee
{
    public Transform? target;

    /// <summary>Where it goes; to the step's own object, if nothing is said.</summary>
    public Transform? reference;

    /// <summary>In seconds; 0 is at once.</summary>
    public float duration;

    protected override void DoBegin()
    {
        Transform place = reference.OrNull() ?? Transform;
        if (target.Exists() && duration > 0)
        {
            target.TweenRotate(place.Rotation, duration).Id(this);
            target.TweenMove(place.Position, duration).Id(this).OnCompleted(Finish);
            return;
        }
        target.OrNull()?.SetPlace(place.Position, place.Rotation);
        Finish();
    }

    protected override void DoStop() => Tweens.Kill(this);
}
