using Engine;

namespace KZRA.Core;

/// <summary>Picks items with chances in proportion to their weights.</summary>
public static class ProbabilityUtils
{
    public static T GetWeightedRandom<T>(IReadOnlyList<T> items) where T : IProbabilityItem =>
        GetWeightedRandom(items, static item => item.Weight);

    public static T GetWeightedRandom<T>(IReadOnlyList<T> items, Func<T, double> weightGetter)
    {
        double total = 0;
        for (int i = 0; i < items.Count; i++) total += Math.Max(weightGetter(items[i]), 0);

        double target = total * GameRandom.Value;
        // Rounding can leave something of it after all weights.
        T last = items[^1];
        for (int i = 0; i < items.Count; i++)
        {
            double weight = weightGetter(items[i]);
            if (weight <= 0) continue;
            target -= weight;
            if (target <= 0) return items[i];
            last = items[i];
        }
        return last;
    }
}

public interface IProbabilityItem
{
    /// <summary>The chance to be picked, in proportion to the others; at 0 or less there is none.</summary>
    double Weight { get; }
}
