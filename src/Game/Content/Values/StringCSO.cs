namespace OstrelExtra.Composition;

public abstract class StringCSO : ValueCSO<string?>
{
    public override double NumberValue => string.IsNullOrEmpty(Value) ? 0 : 1;
}
