using KZRA.Core.CallbackLists;

namespace GameFrameworkV1;

/// <summary>Common ground of the texts that tell of their changes.</summary>
public abstract class ReactiveString : IString
{
    private CallbackList<IString>? _onValueChanged;

    public event Action<IString>? OnValueChanged
    {
        add => _onValueChanged += value;
        remove => _onValueChanged -= value;
    }

    public abstract string? Value { get; }

    protected void InvokeValueChanged() => _onValueChanged?.Invoke(this);
}
