using KZRA.Core.CallbackLists;

namespace GameFrameworkV1;

public sealed class BasicString(string? value) : IStringWithSet
{
    private CallbackList<IString>? _onValueChanged;

    public event Action<IString>? OnValueChanged
    {
        add => _onValueChanged += value;
        remove => _onValueChanged -= value;
    }

    public string? Value { get; private set; } = value;

    /// <summary>Tells everyone, also when the text is the same.</summary>
    public void SetValue(string? s)
    {
        Value = s;
        _onValueChanged?.Invoke(this);
    }
}
