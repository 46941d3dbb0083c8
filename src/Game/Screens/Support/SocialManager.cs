using Engine;
using GameFrameworkV1;

/// <summary>What the makers tell their players.</summary>
[DeclaredOnly]
public sealed class SocialManager : AssetContent;
