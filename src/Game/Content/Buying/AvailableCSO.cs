using Varrow;

namespace OstrelExtra.Composition;

/// <summary>Whether there is something for the player. Conditions on numbers can watch it, too.</summary>
public class AvailableCSO : ConditionGroupCSO, IValueTrigger
{
    private static readonly string[] Categories = ["Available"];

    public event Action<int, double>? ValueChanged;

    public bool IsAvailable => Meets;

    public IReadOnlyList<string> CategoryNames => Categories;

    public double GetValue(int category) => category == 0 ? NumberValue : 0;

    public string GetDescription(int category, double value) => $"{this.GetCategoryName(category)}: {value}";

    public override void InvokeConditionChanged()
    {
        base.InvokeConditionChanged();
        ValueChanged?.Invoke(0, NumberValue);
    }
}
