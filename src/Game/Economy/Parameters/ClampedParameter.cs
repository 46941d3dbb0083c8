namespace Varrow.Idle;

/// <summary>Shows another parameter within bounds.</summary>
public sealed class ClampedParameter(string name, IParameter? source, double min, double max) : BridgeParameter(name, source, 0)
{
    public double Min { get; set; } = min;

    public double Max { get; set; } = max;

    /// <summary>What is set goes to the source as it is.</summary>
    public override double Value
    {
        get => base.Value < Min ? Min : Math.Min(base.Value, Max);
        set => Source?.Value = value;
    }

    public override string Description => $"{Name} ({GetType().FullName}, source={Source?.Name}, min={Min}, max={Max})";
}
