using Engine;
using Varrow;

namespace OstrelExtra.Composition;

/// <summary>Adds up by how much another value has risen above its highest so far. What it loses counts for nothing.</summary>
public sealed class AccumulatedDoubleCSO : DoubleCSO
{
    [Needed] public ValueCSO source = null!;

    /// <summary>While it is false, a rise waits.</summary>
    public BoolCSO? accumulatable;

    /// <summary>Up to which value of the source everything has been counted.</summary>
    public double LastSourceValue { get; private set; }

    public double Accumulated { get; private set; }

    public override double Value => Accumulated;

    protected override void DoReset()
    {
        base.DoReset();
        LastSourceValue = Accumulated = 0;
    }

    protected override void DoResume()
    {
        base.DoResume();
        source.Follow(Accumulate);
        Accumulate();
    }

    protected override void DoPause()
    {
        base.DoPause();
        source.Follow(Accumulate, false);
    }

    protected override void DoSave(PersistentData data)
    {
        data.Set(nameof(LastSourceValue), LastSourceValue);
        data.Set(nameof(Accumulated), Accumulated);
    }

    protected override void DoLoad(PersistentData data)
    {
        LastSourceValue = data.Get<double>(nameof(LastSourceValue));
        Accumulated = data.Get<double>(nameof(Accumulated));
    }

    private void Accumulate()
    {
        double value = source.NumberValue;
        if (!(value > LastSourceValue) || accumulatable.OrNull()?.Value == false) return;
        Accumulated += value - LastSourceValue;
        LastSourceValue = value;
        InvokeValueChanged();
    }
}
