using OstrelExtra.Composition;

public sealed class DynamicFactorySummaryCSOView : ComposedSOView<DynamicFactorySummaryCSO>;
