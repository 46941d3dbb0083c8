namespace OstrelExtra.Composition;

public sealed class ConstantCurrencyCostCSO : CurrencyCostCSO
{
    public double cost;

    public override double Cost => cost;
}
