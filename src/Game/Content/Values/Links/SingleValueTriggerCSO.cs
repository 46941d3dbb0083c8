using OstrelExtra.Composition;
using Varrow;

/// <summary>A saved number for those who watch numbers of things.</summary>
public sealed class SingleValueTriggerCSO : VariableDoubleCSO, IValueTrigger
{
    private static readonly string[] _labels = ["Default"];

    public event Action<int, double>? ValueChanged;

    public IReadOnlyList<string> CategoryNames => _labels;

    public double GetValue(int category) => Value;

    public string GetDescription(int category, double value) => $"{Name} {Value}";

    public void _ValueTrigger(int category) => ValueChanged?.Invoke(category, Value);

    public override void InvokeValueChanged()
    {
        base.InvokeValueChanged();
        _ValueTrigger(0);
    }
}
