namespace KZRA.Core;

public static partial class MathUtils
{
    /// <summary>Hands out single units in turn, none above a holder's maximum; what nobody can take is dropped.</summary>
    public static Dictionary<T, int> OrderedDistribute<T>(IEnumerable<T> ts, int count, Func<T, int>? getMaxCount = null) where T : notnull
    {
        T[] holders = [.. ts];
        Dictionary<T, int> given = new(holders.Length);
        foreach (T holder in holders) given.Add(holder, 0);

        for (bool any = true; any && count > 0;)
        {
            any = false;
            foreach (T holder in holders)
            {
                if (count == 0) break;
                if (getMaxCount != null && given[holder] >= getMaxCount(holder)) continue;
                given[holder]++;
                count--;
                any = true;
            }
        }
        return given;
    }

    /// <summary>Splits an amount so that what everyone has in the end is as even as it can be: who has least is served first.</summary>
    public static Dictionary<T, float> EquityDistribute<T>(float amount, IReadOnlyDictionary<T, float> having) where T : notnull
    {
        Dictionary<T, float> given = [];
        if (amount <= 0 || having.Count == 0) return given;

        // Like water: it lifts the lowest to the level of the next, then both to the one after, until it is used up.
        KeyValuePair<T, float>[] order = [.. having.OrderBy(pair => pair.Value)];
        float level;
        for (int raised = 1; ; raised++)
        {
            level = order[raised - 1].Value;
            float share = amount / raised;
            if (raised == order.Length || share <= order[raised].Value - level)
            {
                level += share;
                break;
            }
            amount -= (order[raised].Value - level) * raised;
        }
        foreach ((T holder, float held) in order) given[holder] = MathF.Max(level - held, 0);
        return given;
    }
}
