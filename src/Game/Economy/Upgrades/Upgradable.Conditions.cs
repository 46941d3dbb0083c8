namespace Varrow.Idle;

// The numbers of an upgradable can stand in conditions.
public partial class Upgradable : IValueTrigger
{
    private enum Category
    {
        Level = 0,
        Value = 1,
        Generation = 2,
    }

    /// <summary>Tells of levels and generations, but not of values.</summary>
    public event Action<int, double>? ValueChanged;

    IReadOnlyList<string> IValueTrigger.CategoryNames => Enum.GetNames<Category>();

    double IValueTrigger.GetValue(int category) => (Category)category switch
    {
        Category.Level => CurrentLevel,
        Category.Value => Value,
        Category.Generation => EvolvedIndex,
        _ => -1,
    };

    string IValueTrigger.GetDescription(int category, double value) => (Category)category switch
    {
        Category.Level => $"{DisplayName} Level {value}",
        Category.Value => $"{DisplayName} of {value}",
        Category.Generation => $"{DisplayName} Generation {value}",
        _ => "",
    };

    (bool, string) IValueTrigger.Validate(int category, double value) => (Category)category switch
    {
        Category.Level => (value >= startLevel && value <= maxLevel, $"Level must be in [{startLevel}, {maxLevel}]"),
        Category.Value => (value >= GetValue(startLevel) && value <= MaxValue, "Value is not in valid range"),
        Category.Generation =>
            (value >= 0 && value <= microBoosts.MaxEvolvedIndex, $"EvolveIndex must be in [0, {microBoosts.MaxEvolvedIndex}]"),
        _ => (false, "Invalid category"),
    };
}
