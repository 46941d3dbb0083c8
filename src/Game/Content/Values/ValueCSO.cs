using GameFrameworkV1;
using KZRA.Core.CallbackLists;

namespace OstrelExtra.Composition;

/// <summary>A value that is a content: authors choose it, others follow it.</summary>
public abstract class ValueCSO : ComposedSO, INumber
{
    private CallbackList? _onValueChanged;

    public event Action? OnValueChanged
    {
        add => _onValueChanged += value;
        remove => _onValueChanged -= value;
    }

    public abstract object? GenericValue { get; }

    public abstract double NumberValue { get; }

    double IReactive<double>.Value => NumberValue;

    /// <summary>The values that this one is made of; some may be missing. It follows them from waking up on.</summary>
    protected virtual IEnumerable<ValueCSO?> Sources => [];

    public virtual void InvokeValueChanged() => _onValueChanged?.Invoke();

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        foreach (ValueCSO? source in Sources) source.Follow(OnSourceChanged);
    }

    protected override void DoStop()
    {
        base.DoStop();
        foreach (ValueCSO? source in Sources) source.Follow(OnSourceChanged, false);
    }

    /// <summary>News of a source are news of this value, too.</summary>
    protected virtual void OnSourceChanged() => InvokeValueChanged();
}
