using Engine;

namespace OstrelExtra.DataArchitecture;

/// <summary>A number within a range, known by how far it lies along it.</summary>
public class MonoSlider : MonoFloat
{
    [Authored] private float _slider;

    [field: Authored] public RangeFloat Range
    {
        get;
        set
        {
            field = value;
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
        get => Range.Lerp(_slider);
        set
        {
            _slider = Range.InverseLerp(value);
            base.Value = value;
        }
    }
}

/// <summary>Comes closer to its target in every frame, and tells so.</summary>
public sealed class MonoChaseFloat : MonoFloat
{
    [field: Authored] public float TargetValue { get; set; }

    /// <summary>Per second; it stays where it is if this is not above 0.</summary>
    [field: Authored] public float ChaseSpeed { get; set; } = 1;

    /// <summary>Adds to the target: the value follows.</summary>
    public override void AddFloat(float add) => TargetValue += add;

    protected override void OnUpdate()
    {
        if (ChaseSpeed <= 0 || Value == TargetValue) return;
        float step = ChaseSpeed * FrameTime.Step;
        Value += Math.Clamp(TargetValue - Value, -step, step);
    }
}

/// <summary>A slider that comes closer to its target in every frame.</summary>
public sealed class MonoChaseSlider : MonoSlider
{
    [field: Authored] public float TargetSlider { get; set; }

    /// <summary>The part of the range that it covers in a second.</summary>
    [field: Authored] public float ChaseSpeed { get; set; } = 1;

    protected override void OnUpdate()
    {
        float way = Math.Clamp(TargetSlider, 0, 1) - Slider;
        if (ChaseSpeed <= 0 || way == 0) return;
        float step = ChaseSpeed * FrameTime.Step;
        Slider += Math.Clamp(way, -step, step);
    }
}
