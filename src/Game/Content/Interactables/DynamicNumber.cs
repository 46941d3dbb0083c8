namespace Interactable;

public sealed class DynamicNumber(double value = 0) : IDynamicNumberWithSet
{
    public event Action<IDynamicNumber>? OnChanged;

    public double Value { get; private set; } = value;

    public void SetValue(double d)
    {
        if (d == Value) return;
        Value = d;
        OnChanged?.Invoke(this);
    }
}
