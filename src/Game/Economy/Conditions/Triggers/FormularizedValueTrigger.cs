using OstrelExtra.Composition;
using OstrelExtra.FormulaParse;

namespace Varrow;

/// <summary>A number that a formula makes of conditions and of other things' numbers.</summary>
public sealed partial class FormularizedValueTrigger : AScriptableValueTrigger, ISimpleSetup
{
    private static readonly string[] Categories = [nameof(Value)];

    public Entry[] entries = [];

    /// <summary>The ids of the entries stand for their numbers. A condition is 1 while it is met.</summary>
    public string formula = "a & b";

    /// <summary>Writes a line at every change.</summary>
    public bool logValue;

    private Formula.StringValueFunc? _valueOf;
    private bool _hasSetup;

    public double Value { get; private set; }

    public override IReadOnlyList<string> CategoryNames => Categories;

    public override double GetValue(int category) => Value;

    public override string GetDescription(int category, double value) => $"{this.GetCategoryName(category)} {Value}";

    public void Setup()
    {
        if (_hasSetup) return;
        _hasSetup = true;
        foreach (Entry entry in entries)
        {
            entry.Setup();
            entry.OnChanged += CheckValue;
        }
        CheckValue();
    }

    public void TearDown()
    {
        _hasSetup = false;
        foreach (Entry entry in entries)
        {
            entry.TearDown();
            entry.OnChanged -= CheckValue;
        }
    }

    private void CheckValue()
    {
        _valueOf ??= id => Array.Find(entries, entry => entry.id == id)?.Value ?? 0;
        double value = FormulaParser.GetCachedFormula(formula).GetValue(_valueOf);
        if (value == Value) return;
        Value = value;
        TellValue(0);
        if (logValue) Logger.Log<FormularizedValueTrigger>("{0} value changed to {1}", this, value);
    }
}
