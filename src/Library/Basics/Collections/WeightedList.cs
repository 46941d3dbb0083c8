using KZRA.Core;

namespace OstrelExtra;

/// <summary>Picks items by chance: one of twice the weight comes twice as often.</summary>
public sealed class WeightedList<T> where T : notnull
{
    private readonly Dictionary<T, float> _weights;

    public WeightedList() : this(new Dictionary<T, float>()) { }

    /// <exception cref="ArgumentException">An item comes twice.</exception>
    public WeightedList(IEnumerable<(T Item, float Weight)> w)
        : this(w.ToDictionary(static entry => entry.Item, static entry => entry.Weight)) { }

    /// <param name="w">Stays in use: what becomes of it becomes of the list.</param>
    public WeightedList(Dictionary<T, float> w) => _weights = w;

    /// <summary>All weights together.</summary>
    public float Sum => (float)_weights.Values.Sum(static weight => (double)weight);

    public void Clear() => _weights.Clear();

    public void SetEntry(T e, float w) => _weights[e] = w;

    public void RemoveEntry(T e) => _weights.Remove(e);

    /// <summary>The part of all picks that an item gets; not a number in a list without weight.</summary>
    public float GetChance(T e) => _weights.GetValueOrDefault(e) / Sum;

    /// <summary>The first item if none has a weight; the default of an empty list, and of one whose weights make less than 0.</summary>
    public T? GetRandom()
    {
        float sum = Sum;
        if (_weights.Count == 0 || sum < 0) return default;
        return sum == 0 ? _weights.Keys.First() : ProbabilityUtils.GetWeightedRandom([.. _weights], static entry => entry.Value).Key;
    }
}
