using Engine;

/// <summary>What missing cards and points cost in diamonds.</summary>
[DeclaredOnly]
public sealed class DiamondExchangeSettings;
