using KZRA.Core.CallbackLists;

namespace OstrelExtra.Composition;

/// <summary>A value that is a content: authors choose it, others follow it.</summary>
public abstract class ValueCSO : ComposedSO
{
    private CallbackList<ValueCSO>? _onValueChanged;

    public event Action<ValueCSO>? OnValueChanged
    {
        add => _onValueChanged += value;
        remove => _onValueChanged -= value;
    }

    public abstract object? GenericValue { get; }

    public abstract double NumberValue { get; }

    public virtual void InvokeValueChanged() => _onValueChanged?.Invoke(this);
}
