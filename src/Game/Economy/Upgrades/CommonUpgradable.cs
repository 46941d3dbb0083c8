namespace Varrow.Idle;

/// <summary>An upgradable as it is.</summary>
public sealed class CommonUpgradable : Upgradable;
