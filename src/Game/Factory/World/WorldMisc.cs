using Engine;
using GameFrameworkV1;

[DeclaredOnly]
public sealed class WorldMisc : AssetContent;
