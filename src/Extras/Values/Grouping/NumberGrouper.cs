using Engine;

namespace OstrelExtra;

/// <summary>Adds or multiplies the numbers below it.</summary>
public sealed class NumberGrouper : AGrouper<double, NumberGroupee>
{
    public Aggregation aggregation;

    /// <summary>What the first number is added to or multiplied with: for a product, write 1.</summary>
    public float seedValue;

    public bool triggerValueEvents = true;
    public DesignerEvent<double>? onValueChanged_Double;
    public DesignerEvent<float>? onValueChanged_Float;

    /// <summary>Raised with the number without what stands after the point.</summary>
    public DesignerEvent<long>? onValueChanged_Long;

    /// <inheritdoc cref="onValueChanged_Long"/>
    public DesignerEvent<int>? onValueChanged_Int;

    public enum Aggregation
    {
        Sum = 0,
        Product = 1,
    }

    public override double GroupValue
    {
        get
        {
            double value = seedValue;
            foreach (NumberGroupee child in Children)
            {
                if (!IsChildAggregable(child)) continue;
                if (aggregation == Aggregation.Product) value *= child.Value;
                else value += child.Value;
            }
            return value;
        }
    }

    public override void InvokeChanged()
    {
        base.InvokeChanged();
        if (!triggerValueEvents) return;
        double value = GroupValue;
        onValueChanged_Double?.Invoke(value);
        onValueChanged_Float?.Invoke((float)value);
        onValueChanged_Long?.Invoke((long)value);
        onValueChanged_Int?.Invoke((int)value);
    }
}

/// <summary>One number of a <see cref="NumberGrouper"/>.</summary>
public sealed class NumberGroupee : AGroupee<double>
{
    [Authored] private double _value;

    public override double Value => _value;

    protected override void DoSetValue(double val) => _value = val;
}
