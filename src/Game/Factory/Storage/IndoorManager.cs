using Engine;
using GameFrameworkV1;

/// <summary>The inside of a factory, for those who know no more of it.</summary>
[DeclaredOnly]
public sealed class IndoorManager : AssetContent;
