using KZRA.Core.CallbackLists;

namespace GameFrameworkV1;

/// <summary>Common ground of the numbers that tell of their changes.</summary>
public abstract class ReactiveNumber : INumber
{
    private CallbackList<INumber>? _onValueChanged;

    public event Action<INumber>? OnValueChanged
    {
        add => _onValueChanged += value;
        remove => _onValueChanged -= value;
    }

    public abstract double Value { get; }

    /// <summary>Stops following what it is made of.</summary>
    public virtual void Dispose() { }

    protected void InvokeValueChanged() => _onValueChanged?.Invoke(this);
}
