using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using OstrelExtra.FormulaParse;

namespace Varrow;

/// <summary>A number that a formula makes of conditions and of other things' numbers.</summary>
public sealed class FormularizedValueTrigger : AScriptableValueTrigger, ISimpleSetup
{
    private static readonly string[] Categories = [nameof(Value)];

    public Entry[] entries = [];

    /// <summary>The ids of the entries stand for their numbers. A condition is 1 while it is met.</summary>
    [FormulaText] public string formula = "a & b";

    /// <summary>Writes a line at every change.</summary>
    public bool logValue;

    private readonly Listening _listening = new();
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
            entry.Setup(_listening);
            _listening.Begin(entry.OnChanged, CheckValue);
        }
        CheckValue();
    }

    public void TearDown()
    {
        _hasSetup = false;
        _listening.End();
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

    /// <summary>A number in the formula: a condition, or one of the numbers of something else.</summary>
    public sealed class Entry
    {
        /// <summary>The name by which the formula calls the value.</summary>
        public string id = "";

        public ICondition? condition;

        /// <summary>The source of the value, if there is no condition.</summary>
        public IValueTrigger? valueTrigger;

        /// <summary>Which number of <see cref="valueTrigger"/> is read.</summary>
        public ValueCategory valueTriggerCategory;

        internal CallbackList OnChanged { get; set; } = new();

        public double Value { get; private set; }

        internal void Setup(Listening listening)
        {
            if (condition.Exists())
            {
                condition.Setup();
                listening.Begin(condition.TearDown);
                listening.Begin(condition.Changed, CheckValue);
            }
            if (valueTrigger.Exists())
            {
                valueTrigger.ValueChanged += OnValueChanged;
                listening.Begin(() => valueTrigger.ValueChanged -= OnValueChanged);
            }
            CheckValue();
        }

        private void OnValueChanged(int category, double value) => CheckValue();

        private void CheckValue()
        {
            double value = condition.Exists() ? (condition.Meets ? 1 : 0) : valueTrigger.OrNull()?.GetValue(valueTriggerCategory.In(valueTrigger)) ?? 0;
            if (value == Value) return;
            Value = value;
            OnChanged.Invoke();
        }
    }
}
