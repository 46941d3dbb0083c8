namespace OstrelExtra.Composition;

/// <summary>A number that depends on whether the player has bought the advertisements away.</summary>
public sealed class AdFreeDoubleCSO : DoubleCSO
{
    public double valueAdFree, value;

    public override double Value => World?.AdFree == false ? value : valueAdFree;

    protected override bool DoHasPersistentData => false;
}
