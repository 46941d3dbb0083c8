using Engine;

namespace OstrelExtra.Composition;

/// <summary>Another random number at every reading.</summary>
public class RangeDoubleCSO : DoubleCSO
{
    public double valueMin, valueMax;

    public virtual double ValueMin => valueMin;

    public virtual double ValueMax => valueMax;

    public override double Value => ValueMin + (ValueMax - ValueMin) * GameRandom.Value;

    protected override bool DoHasPersistentData => false;
}
