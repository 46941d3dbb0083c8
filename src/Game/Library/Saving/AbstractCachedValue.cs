namespace Varrow;

/// <summary>A value whose home is slow to read: it is asked once and told of every change.</summary>
public abstract class AbstractCachedValue<TData>(Func<TData> getter, Action<TData> setter)
{
    private bool hasValue;
    private TData value = default!;

    /// <summary>Raised by every writing, also of the same value.</summary>
    public event Action<TData>? Changed;

    public TData Value
    {
        get
        {
            if (hasValue) return value;
            value = getter();
            hasValue = true;
            return value;
        }
        set
        {
            this.value = value;
            hasValue = true;
            setter(value);
            Changed?.Invoke(value);
        }
    }

    public static implicit operator TData(AbstractCachedValue<TData> cached) => cached.Value;

    /// <summary>The next reading asks the home again.</summary>
    public void Reset() => hasValue = false;
}
