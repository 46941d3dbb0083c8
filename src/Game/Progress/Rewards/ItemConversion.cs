using Engine;

/// <summary>What becomes of cards and pieces that the player has enough of.</summary>
[DeclaredOnly]
public sealed class ItemConversion
{
    /// <summary>Gives one of each of the plan's pieces.</summary>
    /// <param name="context">Where they come from, for reports.</param>
    public static void CollectBlueprintPieceSet(Blueprint blueprint, string context) { }
}
