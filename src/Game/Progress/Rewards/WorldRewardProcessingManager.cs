using Engine;
using GameFrameworkV1;

/// <summary>Knows who gives which kind of reward.</summary>
[DeclaredOnly]
public sealed class WorldRewardProcessingManager : AssetContentSaveless;
