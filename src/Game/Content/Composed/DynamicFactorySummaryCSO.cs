using Engine;
using OstrelExtra.Composition;

/// <summary>Lines that sum a factory up.</summary>
[DeclaredOnly]
public sealed class DynamicFactorySummaryCSO : ComposedSO;
