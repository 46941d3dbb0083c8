/*
 * Keeps a value in memory and tells listeners through the base class. Value heeds checkEquals,
 * ForceSet skips that check, and SilentSet skips the telling as well.
 */
namespace OstrelExtra.DataArchitecture;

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
        // Null matches no type, so it is passed over even where T could hold it.
        if (value is T fitting) Value = fitting;
    }
}
