using Engine;

namespace Quenlatch.Components;

/// <summary>Sways an object about its z axis, never the same way twice. A boost shakes it for two seconds.</summary>
public sealed class LacLu : SceneComponent
{
    private const float BoostSeconds = 2;

    /// <summary>If none, the object itself.</summary>
    public Transform? target;

    /// <summary>Factor for the speed at which it sways.</summary>
    public float scale = 0.5f;

    /// <summary>Objects that begin together sway up to this many seconds apart.</summary>
    public float offset = 2;

    /// <summary>Degrees to each side.</summary>
    public float amplitude = 45;

    public float maxBoostSpeed = 5;

    private float _offset, _boostLeft, _boostTime;

    public Transform Target => target.OrNull() ?? Transform;

    public void BoostSpeed() => (_boostLeft, _boostTime) = (BoostSeconds, 0);

    protected override void OnStarted() => _offset = GameRandom.Range(-offset, offset);

    protected override void OnUpdate()
    {
        float lean = GameRandom.Noise((float)FrameTime.Seconds * scale + _offset, 0);
        if (_boostLeft > 0)
        {
            float speed = maxBoostSpeed * _boostLeft / BoostSeconds;
            _boostTime += FrameTime.Step * speed;
            _boostLeft -= FrameTime.Step;
            lean += speed * MathF.Sin(_boostTime * MathF.PI) / 10;
        }
        Vector3 angles = Target.LocalEulerAngles;
        angles.Z = (lean * 2 - 1) * amplitude;
        Target.LocalEulerAngles = angles;
    }
}
