using KZRA.Core.CallbackLists;

namespace GameFrameworkV1;

public sealed class BasicNumber(double value = 0) : INumberWithSet
{
    private CallbackList<INumber>? _onValueChanged;

    public event Action<INumber>? OnValueChanged
    {
        add => _onValueChanged += value;
        remove => _onValueChanged -= value;
    }

    public double Value { get; private set; } = value;

    public void SetValue(double d)
    {
        if (d == Value) return;
        Value = d;
        _onValueChanged?.Invoke(this);
    }

    public void Dispose() { }
}
