using System.Globalization;

namespace Varrow;

public static class ValueTriggerExtensions
{
    /// <summary>The number, if it has no name.</summary>
    public static string GetCategoryName(this IValueTrigger trigger, int category) =>
        trigger.CategoryNames.ElementAtOrDefault(category) ?? category.ToString(CultureInfo.InvariantCulture);
}
