/*
 * Keeps the written form of a number and writes it again when the number or the language changes.
 * Listeners hear only of a different text, so a change too small to show stays silent. Dispose
 * ends both subscriptions.
 */
using Varrow;

namespace GameFrameworkV1;

/// <summary>A number as a text, in the player's language.</summary>
public sealed class NumberString : ReactiveString, IDisposable
{
    private readonly INumber number;
    private readonly INumberFormatter? formatter;
    private readonly bool disposeNumberAlong;
    private string _value;

    /// <param name="formatter">Without one, 1500 is 1.5k.</param>
    public NumberString(INumber number, INumberFormatter? formatter = null, bool disposeNumberAlong = false)
    {
        (this.number, this.formatter, this.disposeNumberAlong) = (number, formatter, disposeNumberAlong);
        _value = Write();
        number.OnValueChanged += Refresh;
        Localizer.Instance.Changed += OnLanguageChanged;
    }

    public override string Value => _value;

    public void Dispose()
    {
        number.OnValueChanged -= Refresh;
        Localizer.Instance.Changed -= OnLanguageChanged;
        // Set the flag only if nobody else uses the number, as it ends with this text.
        if (disposeNumberAlong) number.Dispose();
    }

    private void OnLanguageChanged(LanguageCode language) => Refresh();

    private void Refresh()
    {
        string text = Write();
        if (text == _value) return;
        _value = text;
        InvokeValueChanged();
    }

    /// <summary>
    /// A formatter that returns null falls back to NumberDisplay too.
    /// </summary>
    private string Write() => formatter?.Format(number.Value) ?? $"{new NumberDisplay(number.Value)}";
}
