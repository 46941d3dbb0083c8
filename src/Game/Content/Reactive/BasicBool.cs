using KZRA.Core.CallbackLists;

namespace GameFrameworkV1;

public sealed class BasicBool(bool value = false) : IBoolWithSet
{
    private CallbackList<IBool>? _onValueChanged;

    public event Action<IBool>? OnValueChanged
    {
        add => _onValueChanged += value;
        remove => _onValueChanged -= value;
    }

    public bool Value { get; private set; } = value;

    public void SetValue(bool b)
    {
        if (b == Value) return;
        Value = b;
        _onValueChanged?.Invoke(this);
    }

    public void Dispose() { }
}
