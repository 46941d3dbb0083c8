using Engine;

namespace OstrelExtra;

/// <summary>Picks an item by chances that designers give from 0 to 1; what they leave open goes to nobody.</summary>
public sealed class EnumChanceDistribution<T>
{
    /// <summary>Gives what is left open to the last item.</summary>
    public bool fulfill;
    public List<Entry> entries = [];

    public record struct Entry(T key, float value)
    {
        public T key = key;
        public float value = value;
    }

    public T GetRandom(T defaultValue) => Evaluate(GameRandom.Value, defaultValue);

    /// <param name="t">From 0 to 1: falls to the first item at which the chances so far reach it.</param>
    public T Evaluate(float t, T defaultValue)
    {
        float sum = 0;
        foreach (Entry entry in entries)
        {
            sum += entry.value;
            if (t <= sum) return entry.key;
        }
        return fulfill && entries.Count > 0 ? entries[^1].key : defaultValue;
    }
}
