namespace Engine;

/// <summary>
/// Makes the colliders of its object, and those below, meet others: of two colliders that meet, at least one has a body.
/// Bodies move as code moves them, or fly when thrown.
/// </summary>
public sealed class Body : SceneComponent
{
    private Vector3 _from, _to;
    private float _height, _duration, _time;

    public bool IsFlying { get; private set; }

    /// <summary>A flight has ended: at the solid shape that was touched, or at its aim, where there is none.</summary>
    public event Action<Collider?>? Landed;

    /// <summary>Flies to a point in an arc that takes some seconds, or less if something solid is in the way.</summary>
    public void Throw(Vector3 to, float height, float seconds)
    {
        (_from, _to, _height, _duration, _time) = (Transform.Position, to, height, seconds, 0);
        IsFlying = true;
    }

    protected internal override void OnEnabled() => Contacts.Bodies.Add(this);

    protected internal override void OnDisabled()
    {
        Contacts.Bodies.Remove(this);
        IsFlying = false;
    }

    protected internal override void OnFixedUpdate()
    {
        if (!IsFlying) return;
        _time += FrameTime.FixedStep;
        // It lands in the step nearest to the end: sums of steps miss it by a hair.
        float part = _time < _duration - FrameTime.FixedStep / 2 ? _time / _duration : 1;
        Transform.Position = Vector3.Lerp(_from, _to, part) + Vector3.Up * (4 * _height * part * (1 - part));
        if (part >= 1) Land(null);
    }

    internal void Land(Collider? on)
    {
        if (!IsFlying) return;
        IsFlying = false;
        Callbacks.Raise(Landed, on, this);
    }
}
