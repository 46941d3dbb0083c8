using Engine;
using GameFrameworkV1;

[DeclaredOnly]
public sealed class WorldVisualConfig : AssetContentSaveless;
