using OstrelExtra.Composition;
using Varrow;

namespace GameFrameworkV1;

/// <summary>A number as a text, in the player's language.</summary>
public sealed class NumberString : StoredValue<string>, IString
{
    private readonly INumber _number;
    private readonly INumberFormatter? _formatter;
    private readonly bool _disposesNumber;

    /// <param name="formatter">Without one, 1500 is 1.5k.</param>
    public NumberString(INumber number, INumberFormatter? formatter = null, bool disposeNumberAlong = false) : base(Write(number, formatter))
    {
        (_number, _formatter, _disposesNumber) = (number, formatter, disposeNumberAlong);
        Listen(number, Refresh);
        Listen(Localizer.Instance.Changed, Refresh);
    }

    public override void Dispose()
    {
        base.Dispose();
        if (_disposesNumber) _number.Dispose();
    }

    private static string Write(INumber number, INumberFormatter? formatter) =>
        formatter?.Format(number.Value) ?? $"{new NumberDisplay(number.Value)}";

    private void Refresh() => Store(Write(_number, _formatter));
}

/// <summary>Puts texts into another one, at {0}, {1} and so on. It is made when it is read.</summary>
public sealed class FormattedString : ReactiveString
{
    private readonly IString[] _all;
    private string? _value;

    public FormattedString(IString format, IEnumerable<IString> elements)
    {
        _all = [format, .. elements];
        foreach (IString text in _all) Listen(text, OnChanged);
    }

    /// <param name="element0">Texts that are left out take no number.</param>
    public FormattedString(
        IString format, IString? element0 = null, IString? element1 = null, IString? element2 = null, IString? element3 = null,
        IString? element4 = null)
        : this(format, new[] { element0, element1, element2, element3, element4 }.OfType<IString>())
    {
    }

    public override string? Value => _value ??= string.Format(_all[0].Value ?? "", [.. _all.Skip(1).Select(static element => element.Value)]);

    private void OnChanged()
    {
        _value = null;
        InvokeValueChanged();
    }
}

/// <summary>A text that is made when it is first read, and again after a change of the language.</summary>
public class DeferredLocalizedString : ReactiveString
{
    private readonly Func<string?> _valueGetter;
    private string? _value;

    public DeferredLocalizedString(Func<string?> valueGetter)
    {
        _valueGetter = valueGetter;
        Listen(EventDispatcher.News(EventType.LanguageChanged), OnLanguageChanged);
    }

    public override string? Value => _value ??= _valueGetter();

    private void OnLanguageChanged()
    {
        _value = null;
        InvokeValueChanged();
    }
}

/// <summary>The translation of a key.</summary>
public sealed class LocalizedString(string localizedKey) : DeferredLocalizedString(() => T._(localizedKey));

/// <summary>What a condition says whenever it is asked. It tells of no change.</summary>
public sealed class ConditionStringByConditionCSO(AConditionCSO? condition) : IString
{
    public event Action? OnValueChanged { add { } remove { } }

    public string? Value => condition?.GetConditionText();
}
