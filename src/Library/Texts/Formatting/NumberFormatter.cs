namespace Varrow;

/// <summary>Shows a number, rounded and written by rules that depend on how large it is.</summary>
public sealed class NumberFormatter : ATextFormatter
{
    /// <summary>Used where none of the others fits.</summary>
    public FormatEntry defaultFormatEntry = new();

    /// <summary>The first one that fits the number is used.</summary>
    public List<FormatEntry> formatEntries = [];

    /// <summary>All that fit are applied, each to what the one before has made.</summary>
    public List<ValueEntry> valueEntries = [];

    public enum ValueModify
    {
        None = 0,

        /// <summary>Halves go to the even neighbour.</summary>
        Round = 1,
        Ceil = 2,
        Floor = 3,
    }

    /// <summary>Writing it refreshes no text; <see cref="SetValue_Double"/> does.</summary>
    public double Value { get; set; }

    public override string Text => GetFormattedText(Value);

    public void SetValue_Double(double value)
    {
        Value = value;
        Format();
    }

    public void SetValue_Float(float value) => SetValue_Double(value);

    public string GetFormattedText(double number)
    {
        FormatEntry entry = defaultFormatEntry;
        foreach (FormatEntry candidate in formatEntries)
        {
            if (!candidate.compare.Meets(number)) continue;
            entry = candidate;
            break;
        }
        foreach (ValueEntry change in valueEntries)
            if (change.compare.Meets(number)) number = change.Modify(number);
        return entry.toSecuredDouble ? string.Format(entry.format, new NumberDisplay(number)) : string.Format(Localizer.Numbers, entry.format, number);
    }

    public sealed class FormatEntry
    {
        public ValueOperator compare;

        /// <summary>Writes 1500 as 1.5k.</summary>
        public bool toSecuredDouble;

        public string format = "{0:0.#}";
    }

    public sealed class ValueEntry
    {
        public ValueOperator compare;
        public ValueModify modify;

        public double Modify(double number) => modify switch
        {
            ValueModify.Round => Math.Round(number),
            ValueModify.Ceil => Math.Ceiling(number),
            ValueModify.Floor => Math.Floor(number),
            _ => number,
        };
    }
}
