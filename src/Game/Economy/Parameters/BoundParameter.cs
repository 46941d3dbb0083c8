namespace Varrow.Idle;

/// <summary>Holds a value between two bounds and begins at the lower one.</summary>
public sealed class BoundParameter(string name, double min, double max) : AbstractParameter(name, min)
{
    private readonly double minValue = min, maxValue = Math.Max(min, max);

    public BoundParameter() : this("", 0, 1) { }

    /// <summary>Tells everyone, also when the value is the same.</summary>
    public override double Value
    {
        get => value;
        set
        {
            this.value = Math.Clamp(value, minValue, maxValue);
            InvokeValueChanged();
        }
    }
}
