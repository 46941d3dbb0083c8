using Engine;
using OstrelExtra.Composition;

/// <summary>What the next live event will give.</summary>
[DeclaredOnly]
public sealed class GameEventTeaserRewardCalculatorCSO : ComposedSO;
