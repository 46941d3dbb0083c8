namespace OstrelExtra.Composition;

/// <inheritdoc/>
public sealed class BuyableCSOView2 : BuyableCSOView
{
    public CurrencyCostCSO? CostCSO => Data?.CostCSO;
}
