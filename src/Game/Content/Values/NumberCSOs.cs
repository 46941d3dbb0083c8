using Engine;

namespace OstrelExtra.Composition;

/// <summary>Another number, rounded: halves go to the even neighbour.</summary>
public sealed class RoundDoubleCSO : DoubleCSO
{
    [Needed] public DoubleCSO value = null!;

    public override double Value => Math.Round(value.Value);

    protected override IEnumerable<ValueCSO?> Sources => [value];
}

/// <summary>A number that is drawn anew each time it is read.</summary>
public class RangeDoubleCSO : DoubleCSO
{
    public double valueMin, valueMax;

    public virtual double ValueMin => valueMin;

    public virtual double ValueMax => valueMax;

    public override double Value => ValueMin + (ValueMax - ValueMin) * GameRandom.Value;
}
