using Engine;
using Varrow;

namespace OstrelExtra.MonoAnim;

/// <summary>A number on its way to another one, for bindings that show it.</summary>
public sealed class CountingNumber : ADataProvider
{
    /// <summary>How long it takes.</summary>
    public float seconds = 0.5f;

    /// <summary>The number has become more; the first one it gets does not count.</summary>
    public DesignerEvent? onRise;

    private CountUp _count;
    private bool _isKnown;

    public double Target
    {
        get => _count.Target;
        set
        {
            if (_isKnown && value == _count.Target) return;
            bool isMore = _isKnown && value > _count.Target;
            if (_isKnown) _count.GoTo(value);
            else _count.Set(value);
            _isKnown = true;
            TriggerChangedAll();
            if (isMore) onRise?.Invoke();
        }
    }

    public double Value => _count.Value;

    protected override void OnLateUpdate()
    {
        if (_count.Advance(FrameTime.RealStep, seconds)) TriggerChangedAll();
    }
}

/// <summary>Counts evenly from one number to another.</summary>
internal struct CountUp
{
    private double _from;
    private float _time;

    public double Target { get; private set; }

    public double Value { get; private set; }

    /// <summary>Sets the number at once, without counting.</summary>
    public void Set(double value) => Value = Target = value;

    public void GoTo(double value) => (_from, _time, Target) = (Value, 0, value);

    /// <returns>Whether it has moved.</returns>
    public bool Advance(float step, float seconds)
    {
        if (Value == Target) return false;
        _time += step;
        Value = _time >= seconds ? Target : _from + (Target - _from) * (_time / seconds);
        return true;
    }
}
