using Engine;
using GameFrameworkV1;

/// <summary>Rewards of a world that can be collected again and again.</summary>
[DeclaredOnly]
public sealed class CollectorsManager : AssetContent;
