using Engine;
using GameFrameworkV1;

/// <summary>Something that the workshop can build once the player has all pieces of the plan.</summary>
[DeclaredOnly]
public sealed class Blueprint : AssetContent;
