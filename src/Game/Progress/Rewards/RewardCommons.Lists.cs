// How rewards stand in lists.
public static partial class RewardCommons
{
    /// <summary>One line for all that are the same.</summary>
    /// <param name="cachedList">Is lengthened.</param>
    public static List<GivingRewardData> MergeGivingRewards(IEnumerable<GivingRewardData> rewards, List<GivingRewardData>? cachedList = null)
    {
        OrderedDictionary<long, GivingRewardData> merged = [];
        foreach (GivingRewardData reward in rewards)
        {
            long identity = reward.GetRewardIdentity();
            if (!merged.TryGetValue(identity, out GivingRewardData sum))
            {
                sum = reward.Duplicate();
                sum.ClearAmounts();
            }
            sum.AppendAmounts(reward);
            merged[identity] = sum;
        }
        cachedList ??= [];
        cachedList.AddRange(merged.Values);
        return cachedList;
    }

    /// <summary>What was in a reward stands in its place.</summary>
    /// <param name="cachedList">Is lengthened.</param>
    public static List<GivenRewardData> MergeGivenRewards(IEnumerable<GivenRewardData> givenRewards, List<GivenRewardData>? cachedList = null)
    {
        cachedList ??= [];
        foreach (var same in givenRewards.GroupBy(static given => given.givingData.GetRewardIdentity()))
        {
            int before = cachedList.Count;
            cachedList.AddRange(same.SelectMany(static given => given.subGivens ?? []));
            if (cachedList.Count == before) cachedList.Add(new(MergeGivingRewards(same.Select(static given => given.givingData))[0]));
        }
        return cachedList;
    }

    public static IEnumerable<GivenRewardData> SortGivenRewardsByDefault(IEnumerable<GivenRewardData> rewards) =>
        rewards.OrderBy(static given => RewardTypeUtils.GetDisplayOrderIndex(given.givingData.Type));

    /// <summary>Finds the time travel of the shop that makes up the seconds with the least left over; among equals, the last one.</summary>
    /// <returns>Null, and 0, if the shop has none; else at least one.</returns>
    public static TimeTravelData? AmountToTimeTravel(IEnumerable<TimeTravelData>? travels, double seconds, out double fold)
    {
        TimeTravelData? best = travels?.Reverse().MinBy(travel => seconds % travel.Config.bonus);
        fold = best == null ? 0 : Math.Max(1, Math.Round(seconds / best.Config.bonus));
        return best;
    }
}
