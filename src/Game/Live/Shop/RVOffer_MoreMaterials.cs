using Engine;
using GameFrameworkV1;

/// <summary>Materials for watching a video.</summary>
[DeclaredOnly]
public sealed class RVOffer_MoreMaterials : AssetContentSaveless;
