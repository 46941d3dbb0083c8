using Engine;
using GameFrameworkV1;
using Varrow;
using Varrow.Idle;

/// <summary>Something that the workshop can build once the player has all pieces of the plan.</summary>
[DeclaredOnly]
public sealed class Blueprint : Upgradable
{
    public event Action<Blueprint>? OnPiecesChanged { add { } remove { } }

    /// <summary>What reports and the makers' servers call it.</summary>
    public string analyticsName = "";

    public BlueprintInfo info = new();

    /// <summary>Null if the player can always collect its pieces.</summary>
    public ScriptableCondition? AvailableCondition => null;

    /// <summary>What it builds, if that is a house of the village.</summary>
    public VillageBuilding? VillageBuilding => null;

    public bool IsUnlocked => false;

    public int GetPieceCount(int index) => 0;

    /// <summary>Adds what the player can still use.</summary>
    /// <returns>How many were too many.</returns>
    public int CollectPieceLimited(string placement, int index, int wantedCount) => 0;

    /// <inheritdoc cref="CollectPieceLimited"/>
    public int CollectPieceSetLimited(string placement) => 0;
}

/// <summary>What authors say of a plan.</summary>
public sealed class BlueprintInfo
{
    /// <summary>How its picture is cut into pieces.</summary>
    public int columns = 3, rows = 3;

    /// <summary>Counted row by row from the top left.</summary>
    public int PiecesCount => columns * rows;
}

/// <summary>All plans of a workshop.</summary>
[DeclaredOnly]
public sealed class BlueprintManager : AssetContent
{
    public IReadOnlyList<Blueprint> Blueprints => [];
}
