using Engine;
using Varrow;

namespace OstrelExtra.Composition;

/// <summary>Shows a value to those who watch numbers of things: it is the only number of this one.</summary>
public sealed class SingleValueProviderCSO : ValueCSO, IValueTrigger
{
    private static readonly string[] Categories = ["Value"];

    public ValueCSO? value;

    public event Action<int, double>? ValueChanged;

    public IReadOnlyList<string> CategoryNames => Categories;

    public override object? GenericValue => value.OrNull()?.GenericValue;

    public override double NumberValue => value.OrNull()?.NumberValue ?? 0;

    protected override IEnumerable<ValueCSO?> Sources => [value];

    protected override bool DoHasPersistentData => false;

    public double GetValue(int category) => NumberValue;

    public string GetDescription(int category, double value) => $"{this.GetCategoryName(category)} {NumberValue}";

    public void _ValueTrigger(int category) => ValueChanged?.Invoke(category, NumberValue);

    public override void InvokeValueChanged()
    {
        _ValueTrigger(0);
        base.InvokeValueChanged();
    }
}
