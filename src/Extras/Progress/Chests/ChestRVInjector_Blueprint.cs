using OstrelExtra.Composition;
using Village.Island;

/// <summary>Finds the chest for videos that holds plans for the last island which the player has reached.</summary>
public sealed class ChestRVInjector_Blueprint : ChestRVInjector
{
    protected override ChestRVCSO? ChestRV => GetRVBlueprintChest()?.GetChild<ChestRVCSO>();

    private static ChestCSO? GetRVBlueprintChest() => new[] { Find(ChestType.RvFakeBlueprint), Find(ChestType.RvFakeBlueprint_2) }
        .Where(static chest => IslandOf(chest) is { IsUnlocked: true }).OrderBy(static chest => IslandOf(chest)!.Index).LastOrDefault();

    private static Island? IslandOf(ChestCSO? chest) => (chest?.RewardGenerator as ChestRewardGeneratorCSO_Blueprint)?.TargetIsland;
}
