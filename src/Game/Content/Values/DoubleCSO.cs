namespace OstrelExtra.Composition;

public abstract class DoubleCSO : ValueCSO<double>
{
    public override double NumberValue => Value;
}
