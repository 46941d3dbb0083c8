using System.Globalization;

namespace Varrow;

/// <summary>Numbers that conditions watch, each with a name. A category is the place of its name.</summary>
public interface IValueTrigger
{
    event Action<int, double> ValueChanged;
    IReadOnlyList<string> CategoryNames { get; }
    double GetValue(int category);
    string GetDescription(int category, double value) => $"{this.GetCategoryName(category)}: {value}";

    /// <summary>Whether the value can be reached, and what to tell the author if not.</summary>
    (bool, string) Validate(int category, double value) => (true, "");
}

public static class ValueTriggerExtensions
{
    /// <summary>The number, if it has no name.</summary>
    public static string GetCategoryName(this IValueTrigger trigger, int category) =>
        trigger.CategoryNames.ElementAtOrDefault(category) ?? category.ToString(CultureInfo.InvariantCulture);
}
