using GameFrameworkV1;

namespace OstrelExtra.DataArchitecture;

/// <summary>Holds a value of some type.</summary>
public interface IValue : IReactive;

public interface IValue<T> : IValue, IReactive<T>
{
    new T Value { get; set; }
}

/// <summary>A value that tells when it was set.</summary>
public abstract class EventedValue : Reactive, IValue, IEvent
{
    /// <summary>Setting it to what it is already changes and tells nothing.</summary>
    public bool checkEquals;

    public void InvokeMainEvent() => TriggerChanged();

    public abstract object? GetObjectValue();

    /// <summary>Anything of another type is passed over.</summary>
    public abstract void SetObjectValue(object? value);

    /// <summary>For a chain of calls.</summary>
    public EventedValue AddCallback(Action cb)
    {
        OnValueChanged += cb;
        return this;
    }

    public void TriggerChanged() => InvokeValueChanged();
}

public class EventedValue<T>(T value = default!) : EventedValue, IValue<T>
{
    private T _value = value;

    public virtual T Value
    {
        get => _value;
        set
        {
            if (!checkEquals || !EqualityComparer<T>.Default.Equals(value, _value)) ForceSet(value);
        }
    }

    public static implicit operator T(EventedValue<T> evented) => evented.Value;

    /// <summary>Tells in any case.</summary>
    public void ForceSet(T val)
    {
        _value = val;
        TriggerChanged();
    }

    /// <summary>Tells nobody.</summary>
    public void SilentSet(T val) => _value = val;

    public override object? GetObjectValue() => _value;

    public override void SetObjectValue(object? value)
    {
        if (value is T fitting) Value = fitting;
    }
}

public sealed class EventedBool(bool v = false) : EventedValue<bool>(v), IBool;

public sealed class EventedInt(int v = 0) : EventedValue<int>(v);

public sealed class EventedLong(long v = 0) : EventedValue<long>(v);

/// <summary>Something happens now and then, and it can be made to happen.</summary>
public interface IEvent
{
    /// <summary>Makes it happen.</summary>
    Action OnMainEvent => InvokeMainEvent;

    void InvokeMainEvent();
}
