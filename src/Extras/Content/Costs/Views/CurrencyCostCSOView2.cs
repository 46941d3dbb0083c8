namespace OstrelExtra.Composition;

/// <inheritdoc/>
public sealed class CurrencyCostCSOView2 : CurrencyCostCSOView;
