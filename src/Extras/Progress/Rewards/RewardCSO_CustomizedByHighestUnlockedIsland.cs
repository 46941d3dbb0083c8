using Varrow.Idle;

/// <summary>A reward of another type for players who have come further in the village.</summary>
public sealed class RewardCSO_CustomizedByHighestUnlockedIsland : RewardCSO
{
    /// <summary>For the second island, the third and so on.</summary>
    public List<RewardType> rewards_FromIsland2 = [];

    protected override RewardType DoGetRewardType()
    {
        int island = World.VillageManager?.Islands.Where(static island => island.IsUnlocked).Select(static island => island.Index)
            .DefaultIfEmpty(0).Max() ?? 0;
        return island == 0 ? type : rewards_FromIsland2.ElementAtOrDefault(island - 1) is var later and not RewardType.None ? later : type;
    }
}
