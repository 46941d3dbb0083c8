using Engine;
using GameFrameworkV1;

namespace Village.Island;

/// <summary>Part of a village. The player unlocks one after the other.</summary>
[DeclaredOnly]
public sealed class Island : AssetContent
{
    /// <summary>Counts from 0.</summary>
    public int Index => 0;

    public bool IsUnlocked => false;

    public string DisplayName => "";
}
