using Engine;
using GameFrameworkV1;

/// <summary>The yard and the forest of a factory, for those who know no more of them.</summary>
[DeclaredOnly]
public sealed class OutdoorManager : AssetContent;
