using GameFrameworkV1;

namespace Varrow.Idle;

/// <summary>Holds a value between two bounds and begins at the lower one.</summary>
public sealed class BoundParameter(string name, double min, double max) : AbstractParameter(name, min)
{
    private readonly double _min = min, _max = Math.Max(min, max);

    public BoundParameter() : this("", 0, 1) { }

    /// <summary>Tells everyone, also when the value is the same.</summary>
    public override double Value
    {
        get => value;
        set
        {
            this.value = Math.Clamp(value, _min, _max);
            InvokeValueChanged();
        }
    }
}

/// <summary>Shows another parameter within bounds.</summary>
public sealed class ClampedParameter(string name, IParameter? source, double min, double max) : BridgeParameter(name, source, 0)
{
    public double Min { get; set; } = min;

    public double Max { get; set; } = max;

    /// <summary>What is set goes to the source as it is.</summary>
    public override double Value
    {
        get => base.Value < Min ? Min : Math.Min(base.Value, Max);
        set => (Source as INumberWithSet)?.SetValue(value);
    }

    public override string Description => $"{Name} ({GetType().FullName}, source={(Source as IParameter)?.Name}, min={Min}, max={Max})";
}
