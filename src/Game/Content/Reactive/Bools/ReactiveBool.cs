using KZRA.Core.CallbackLists;

namespace GameFrameworkV1;

/// <summary>Common ground of the flags that tell of their changes.</summary>
public abstract class ReactiveBool : IBool
{
    private CallbackList<IBool>? _onValueChanged;

    public event Action<IBool>? OnValueChanged
    {
        add => _onValueChanged += value;
        remove => _onValueChanged -= value;
    }

    public abstract bool Value { get; }

    /// <summary>Stops following what it is made of.</summary>
    public virtual void Dispose() { }

    protected void InvokeValueChanged() => _onValueChanged?.Invoke(this);
}
