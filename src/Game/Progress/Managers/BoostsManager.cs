using Engine;
using OstrelExtra.Composition;

/// <summary>The timed boosts of a world.</summary>
[DeclaredOnly]
public sealed class BoostsManager : ComposedSO;
