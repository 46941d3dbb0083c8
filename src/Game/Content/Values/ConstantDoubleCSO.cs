namespace OstrelExtra.Composition;

public class ConstantDoubleCSO : DoubleCSO
{
    public double value;

    public override double Value => value;
}
