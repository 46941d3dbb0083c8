using KZRA.Core;

namespace OstrelExtra;

public static partial class BasicGenerator
{
    private const float SplitDeviations = 3;

    /// <summary>Picks an item; one of twice the weight comes twice as often. The default if there is none.</summary>
    public static T? GetWeightedRandom<T>(IEnumerable<(T Item, float Weight)> choices)
    {
        List<(T Item, float Weight)> all = [.. choices];
        return all.Count == 0 ? default : ProbabilityUtils.GetWeightedRandom(all, static choice => choice.Weight).Item;
    }

    /// <summary>Sorts items by their value and splits them where the gap to the next is unusually wide.</summary>
    /// <param name="proximityFactor">A greater one makes fewer groups.</param>
    public static List<List<T>> GroupByProximity<T>(Dictionary<T, float> ts0, float proximityFactor) where T : notnull
    {
        if (ts0.Count == 0) return [];
        List<KeyValuePair<T, float>> sorted = [.. ts0.OrderBy(static entry => entry.Value)];
        List<float> gaps = [0];
        for (int i = 1; i < sorted.Count; i++) gaps.Add(sorted[i].Value - sorted[i - 1].Value);
        MathUtils.CalculateBasicStatistics(gaps, out _, out _, out float deviation);

        List<List<T>> groups = [[]];
        for (int i = 0; i < sorted.Count; i++)
        {
            if (gaps[i] >= deviation * SplitDeviations * proximityFactor) groups.Add([]);
            groups[^1].Add(sorted[i].Key);
        }
        return groups;
    }
}
