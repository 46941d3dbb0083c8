using Engine;
using KZRA.Core.CallbackLists;
using Quenlatch.Components;

namespace Brackwen.MachineFeature_Old;

/// <summary>How fast the people and parts of a machine move: the faster it works, the faster they are.</summary>
public sealed class SpeedController : SceneComponent
{
    /// <summary>The people and parts that follow the speed.</summary>
    public List<SpeedModifier> speedModifiers = [];

    private float _speedLerpFactor, _speedMult = 1;

    public CallbackList<float> OnSpeedChanged { get; set; } = new();

    /// <summary>The slowest and the fastest, before bonuses.</summary>
    public Vector2 LerpingRange { get; set; } = GameConfig.Instance.MachineWorkerSpeedRange;

    public float Speed => _speedMult * float.Lerp(LerpingRange.X, LerpingRange.Y, Math.Clamp(_speedLerpFactor, 0, 1));

    /// <param name="lerpValue">From 0, the slowest, to 1.</param>
    public void SetSpeedLerpAndBase(float lerpValue, float speedMult)
    {
        (_speedLerpFactor, _speedMult) = (lerpValue, speedMult);
        OnSpeedChanged.Invoke(Speed);
    }

    public void AddSpeedModifier(SpeedModifier speedModifier)
    {
        speedModifiers.Add(speedModifier);
        Follow(speedModifier);
    }

    protected override void OnCreated() => speedModifiers.ForEach(Follow);

    private void Follow(SpeedModifier modifier)
    {
        OnSpeedChanged -= modifier.UpdateSpeed;
        OnSpeedChanged += modifier.UpdateSpeed;
        modifier.UpdateSpeed(Speed);
    }
}

/// <summary>Somebody who moves faster or more slowly than authored.</summary>
public sealed class SpeedModifier : SceneComponent
{
    private BySpeedMovement? _movement;
    private StateAnimator? _animator;
    private float _initialSpeed, _initialAngularSpeed;
    private bool _isSetUp;

    public float SpeedScale { get; private set; } = 1;

    public void UpdateSpeed(float speed)
    {
        if (!_isSetUp) Setup();
        SpeedScale = speed;
        _animator?.Speed = speed;
        if (_movement is { } movement) (movement.movingSpeed, movement.rotationSpeed) = (_initialSpeed * speed, _initialAngularSpeed * speed);
    }

    private void Setup()
    {
        _isSetUp = true;
        _animator = Object.GetInChildren<StateAnimator>(includeInactive: true);
        if ((_movement = Object.GetInChildren<BySpeedMovement>(includeInactive: true)) is { } movement)
            (_initialSpeed, _initialAngularSpeed) = (movement.movingSpeed, movement.rotationSpeed);
    }
}
