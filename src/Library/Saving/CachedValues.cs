using OstrelExtra.DataArchitecture;

namespace Varrow;

/// <summary>A value whose home is slow to read: it is asked once and told of every change. It tells of every writing, also of the same value.</summary>
public abstract class AbstractCachedValue<TData>(Func<TData> getter, Action<TData> setter) : Reactive, IValue<TData>
{
    private bool _hasValue;
    private TData _value = default!;

    public TData Value
    {
        get
        {
            if (_hasValue) return _value;
            _value = getter();
            _hasValue = true;
            return _value;
        }
        set
        {
            _value = value;
            _hasValue = true;
            setter(value);
            InvokeValueChanged();
        }
    }

    public static implicit operator TData(AbstractCachedValue<TData> cached) => cached.Value;

    /// <summary>The next reading asks the home again.</summary>
    public void Reset() => _hasValue = false;
}

/// <summary>A value among the preferences of this device.</summary>
/// <param name="getter">Takes the key and what to answer if nothing is stored.</param>
public sealed class PlayerPrefsValue<TData>(string key, Func<string, TData, TData> getter, Action<string, TData> setter, TData defaultValue)
    : AbstractCachedValue<TData>(() => getter(key, defaultValue), value => setter(key, value));
