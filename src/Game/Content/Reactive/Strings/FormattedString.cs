namespace GameFrameworkV1;

/// <summary>Puts texts into another one, at {0}, {1} and so on. It is made when it is read.</summary>
public sealed class FormattedString : ReactiveString, IDisposable
{
    private readonly IString _format;
    private readonly IString[] _elements;
    private string? _value;

    public FormattedString(IString format, IEnumerable<IString> elements)
    {
        (_format, _elements) = (format, [.. elements]);
        format.OnValueChanged += OnChanged;
        foreach (IString element in _elements) element.OnValueChanged += OnChanged;
    }

    /// <param name="element0">Those that are left out take no number.</param>
    public FormattedString(
        IString format, IString? element0 = null, IString? element1 = null, IString? element2 = null, IString? element3 = null,
        IString? element4 = null)
        : this(format, new[] { element0, element1, element2, element3, element4 }.OfType<IString>())
    {
    }

    public override string? Value => _value ??= string.Format(_format.Value ?? "", [.. _elements.Select(element => element.Value)]);

    public void Dispose()
    {
        _format.OnValueChanged -= OnChanged;
        foreach (IString element in _elements) element.OnValueChanged -= OnChanged;
    }

    private void OnChanged()
    {
        _value = null;
        InvokeValueChanged();
    }
}
