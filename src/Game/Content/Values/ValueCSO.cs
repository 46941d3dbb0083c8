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

    /// <summary>Another value: all its news are news of this one, too.</summary>
    protected virtual ValueCSO? Source => null;

    public virtual void InvokeValueChanged() => _onValueChanged?.Invoke(this);

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Source.Follow(OnSourceChanged);
    }

    protected override void DoStop()
    {
        base.DoStop();
        Source.Follow(OnSourceChanged, false);
    }

    private void OnSourceChanged(ValueCSO source) => InvokeValueChanged();
}
