using Engine;

namespace OstrelExtra.Composition;

/// <summary>Another number, rounded: halves go to the even neighbour.</summary>
public sealed class RoundDoubleCSO : DoubleCSO
{
    [Needed] public DoubleCSO value = null!;

    public override double Value => Math.Round(value.Value);

    protected override bool DoHasPersistentData => false;
}
