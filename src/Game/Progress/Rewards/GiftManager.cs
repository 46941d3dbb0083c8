using Engine;
using GameFrameworkV1;

/// <summary>What the makers send to a player.</summary>
[DeclaredOnly]
public sealed class GiftManager : AssetContent;
