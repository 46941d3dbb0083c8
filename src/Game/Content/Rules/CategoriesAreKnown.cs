using Engine;
using OstrelExtra.Composition;
using Varrow;

/// <summary>What a condition compares must be there: nothing else tells of a name that is misspelt.</summary>
public sealed class CategoriesAreKnown : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        foreach (AuthoredValue value in content.Values)
        {
            (IValueTrigger? target, ValueCategory category) = value.Value switch
            {
                ValueCondition condition => (condition.InstantTarget, condition.WrittenCategory),
                ValueTriggerSelector selector => (selector.target, selector.category),
                FormularizedValueTrigger.Entry entry => (entry.valueTrigger, entry.valueTriggerCategory),
                _ => default,
            };
            if (target == null) continue;
            if (target.CategoryNames.ElementAtOrDefault(category.In(target)) == null)
                content.Unknown(value.Owner, "number", $"{category}", target.CategoryNames);
        }
    }
}
