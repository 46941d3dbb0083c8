namespace GameFrameworkV1;

/// <summary>Keeps its value and tells only of another one.</summary>
public abstract class StoredNumber(double value = 0) : ReactiveNumber
{
    private double _value = value;

    public sealed override double Value => _value;

    protected void Store(double value)
    {
        if (value == _value) return;
        _value = value;
        InvokeValueChanged();
    }
}
