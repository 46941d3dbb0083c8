using Engine;
using GameFrameworkV1;
using Varrow;

/// <summary>Something that the workshop can build once the player has all pieces of the plan.</summary>
[DeclaredOnly]
public sealed class Blueprint : AssetContent
{
    /// <summary>Null if the player can always collect its pieces.</summary>
    public ScriptableCondition? AvailableCondition => null;

    /// <summary>What it builds, if that is a house of the village.</summary>
    public VillageBuilding? VillageBuilding => null;
}
