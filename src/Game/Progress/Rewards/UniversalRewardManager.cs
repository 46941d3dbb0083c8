using Engine;
using GameFrameworkV1;

/// <summary>Rewards that belong to no single world.</summary>
[DeclaredOnly]
public sealed class UniversalRewardManager : AssetContent;
