using Engine;

/// <summary>Lets a held button repeat faster the longer it is held.</summary>
public sealed class RippleButtonHoldAccelerator : SceneComponent
{
    [Needed] public RippleButton btn = null!;

    /// <summary>In any order.</summary>
    public List<Accel> accels = [];

    private const float Smallest = 0.01f;

    private int _heldCounter;
    private float _mult = 1;

    protected override void OnEnabled()
    {
        Reset();
        this.Listen(btn.onPointerHold ??= new(), OnHold);
    }

    protected override void OnDisabled() => Reset();

    protected override void OnUpdate()
    {
        if (_heldCounter > 0 && !btn.IsHolding) Reset();
    }

    private void OnHold()
    {
        _heldCounter++;
        Accel? reached = null;
        foreach (Accel accel in accels)
            if (accel.heldCount <= _heldCounter && !(accel.heldCount < reached?.heldCount)) reached = accel;
        Apply(reached?.absoluteMult ?? 1);
    }

    private void Reset()
    {
        _heldCounter = 0;
        Apply(1);
    }

    /// <summary>What others contribute to the button's speed stays.</summary>
    private void Apply(float mult)
    {
        if (mult <= Smallest || mult == _mult) return;
        btn.HoldSpeedMult *= mult / _mult;
        _mult = mult;
    }

    public sealed class Accel
    {
        /// <summary>The entry holds from this repeat on.</summary>
        public int heldCount;

        /// <summary>How much faster than at first.</summary>
        public float absoluteMult = 1;
    }
}
