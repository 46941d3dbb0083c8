using Engine;

namespace OstrelExtra;

/// <summary>Tells what it is wired to whether the values it gets meet a condition, and when that changes.</summary>
public abstract partial class AValueTrigger<T> : SceneComponent
{
    public ConfigEvents events = new();

    /// <summary>What counts as the value before the first.</summary>
    public T initValue = default!;

    private bool _inited;
    private T _lastValue = default!;

    public T LastValue => _inited ? _lastValue : initValue;

    public void OnValue(T value)
    {
        bool met = CheckMeet(value), changed = met != CheckMeet(LastValue);
        events.onValue.Invoke(value);
        events.onCondition.Invoke(met);
        (met ? events.onMeet : events.onFail).Invoke();
        if (changed)
        {
            events.onConditionChange.Invoke(met);
            (met ? events.onNewlyMeet : events.onNewlyFail).Invoke();
        }
        _inited = true;
        _lastValue = value;
    }

    protected abstract bool CheckMeet(T value);
}
