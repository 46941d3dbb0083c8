namespace OstrelExtra.DataArchitecture;

/// <summary>A value that tells when it was set.</summary>
public abstract class EventedValue : IValue, IEvent
{
    /// <summary>Setting it to what it is already changes and tells nothing.</summary>
    public bool checkEquals;

    public event Action? OnValueChanged;

    public virtual Action? OnMainEvent => OnValueChanged;

    public virtual void InvokeMainEvent() => TriggerChanged();

    public abstract object? GetObjectValue();

    /// <summary>Anything of another type is passed over.</summary>
    public abstract void SetObjectValue(object? value);

    /// <summary>For a chain of calls.</summary>
    public EventedValue AddCallback(Action cb)
    {
        OnValueChanged += cb;
        return this;
    }

    public void TriggerChanged() => OnValueChanged?.Invoke();
}
