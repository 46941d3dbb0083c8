using Engine;

namespace Varrow;

public sealed partial class FormularizedValueTrigger
{
    /// <summary>A number in the formula: a condition, or one of the numbers of something else.</summary>
    public sealed class Entry
    {
        /// <summary>Its name in the formula.</summary>
        public string id = "";

        public ICondition? condition;

        /// <summary>If there is no condition.</summary>
        public IValueTrigger? valueTrigger;

        /// <summary>Which of its numbers.</summary>
        public int valueTriggerCategory;

        internal event Action? OnChanged;

        public double Value { get; private set; }

        internal void Setup()
        {
            condition.OrNull()?.Setup();
            Follow(true);
            CheckValue();
        }

        internal void TearDown()
        {
            condition.OrNull()?.TearDown();
            Follow(false);
        }

        private void Follow(bool follow)
        {
            if (condition.Exists())
            {
                condition.Changed -= CheckValue;
                if (follow) condition.Changed += CheckValue;
            }
            if (valueTrigger.Exists())
            {
                valueTrigger.ValueChanged -= OnValueChanged;
                if (follow) valueTrigger.ValueChanged += OnValueChanged;
            }
        }

        private void OnValueChanged(int category, double value) => CheckValue();

        private void CheckValue()
        {
            double value = condition.Exists() ? (condition.Meets ? 1 : 0) : valueTrigger.OrNull()?.GetValue(valueTriggerCategory) ?? 0;
            if (value == Value) return;
            Value = value;
            OnChanged?.Invoke();
        }
    }
}
