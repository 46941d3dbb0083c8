using Varrow;

namespace GameFrameworkV1;

/// <summary>A text that is made when it is first read, and again after a change of the language.</summary>
public class DeferredLocalizedString : ReactiveString, IDisposable
{
    private readonly Func<string?> _valueGetter;
    private string? _value;

    public DeferredLocalizedString(Func<string?> valueGetter)
    {
        _valueGetter = valueGetter;
        EventDispatcher.Instance.AddListener(EventType.LanguageChanged, OnLanguageChanged);
    }

    public override string? Value => _value ??= _valueGetter();

    public void Dispose() => EventDispatcher.Instance.RemoveListener(EventType.LanguageChanged, OnLanguageChanged);

    private void OnLanguageChanged(EventType eventType, object? data)
    {
        _value = null;
        InvokeValueChanged();
    }
}
