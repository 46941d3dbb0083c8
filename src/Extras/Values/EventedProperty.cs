using OstrelExtra.DataArchitecture;

namespace OstrelExtra;

/// <summary>Tells whenever a value is written that lies somewhere else, also if it stays the same.</summary>
public sealed class EventedProperty<T>(Func<T>? getter = null, Action<T>? setter = null) : Reactive, IValue<T?>
{
    public T? Value
    {
        get => getter == null ? default : getter();
        set
        {
            setter?.Invoke(value!);
            InvokeValueChanged();
        }
    }
}
