using Engine;

namespace Varrow;

/// <summary>Numbers that authors write down, for conditions to compare with.</summary>
public sealed class ManualValueTrigger : AuthoredAsset, IValueTrigger
{
    [Body] public List<Value> values = [];

    public event Action<int, double>? ValueChanged;

    public IReadOnlyList<string> CategoryNames =>
        [.. values.Select(static entry => entry.category).Distinct().Order(StringComparer.Ordinal)];

    /// <summary>−1 if there is none.</summary>
    public double GetValue(int category) =>
        CategoryNames.ElementAtOrDefault(category) is { } name ? values.Find(entry => entry.category == name)!.value : -1;

    public string GetDescription(int category, double value) => $"Category {category}: {value}";

    public (bool, string) Validate(int category, double value) => (true, "Just Good");

    /// <summary>To be called after code has changed some of the values.</summary>
    public void TriggerAll()
    {
        for (int category = 0; category < CategoryNames.Count; category++) ValueChanged?.Invoke(category, GetValue(category));
    }

    public sealed class Value
    {
        public string category = "";
        public double value;
    }
}
