using Engine;

namespace OstrelExtra.DataArchitecture;

/// <summary>A number within a range, known by how far it lies along it.</summary>
public class MonoSlider : MonoFloat
{
    [Authored] private RangeFloat _range;
    [Authored] private float _slider;

    public RangeFloat Range
    {
        get => _range;
        set
        {
            _range = value;
            Value = Value;
        }
    }

    /// <summary>The place of the slider, from 0 to 1.</summary>
    public float Slider
    {
        get => _slider;
        set
        {
            _slider = value;
            Value = Value;
        }
    }

    public override float Value
    {
        get => _range.Lerp(_slider);
        set
        {
            _slider = _range.InverseLerp(value);
            base.Value = value;
        }
    }
}

/// <summary>Comes closer to its target in every frame, and tells so.</summary>
public sealed class MonoChaseFloat : MonoFloat
{
    [Authored] private float _targetValue;
    [Authored] private float _chaseSpeed = 1;

    public float TargetValue { get => _targetValue; set => _targetValue = value; }

    /// <summary>Per second; it stays where it is if this is not above 0.</summary>
    public float ChaseSpeed { get => _chaseSpeed; set => _chaseSpeed = value; }

    /// <summary>Adds to the target: the value follows.</summary>
    public override void AddFloat(float add) => _targetValue += add;

    protected override void OnUpdate()
    {
        if (_chaseSpeed <= 0 || Value == _targetValue) return;
        float step = _chaseSpeed * FrameTime.Step;
        Value += Math.Clamp(_targetValue - Value, -step, step);
    }
}

/// <summary>A slider that comes closer to its target in every frame.</summary>
public sealed class MonoChaseSlider : MonoSlider
{
    [Authored] private float _targetSlider;
    [Authored] private float _chaseSpeed = 1;

    public float TargetSlider { get => _targetSlider; set => _targetSlider = value; }

    /// <summary>The part of the range that it covers in a second.</summary>
    public float ChaseSpeed { get => _chaseSpeed; set => _chaseSpeed = value; }

    protected override void OnUpdate()
    {
        float way = Math.Clamp(_targetSlider, 0, 1) - Slider;
        if (_chaseSpeed <= 0 || way == 0) return;
        float step = _chaseSpeed * FrameTime.Step;
        Slider += Math.Clamp(way, -step, step);
    }
}
