using Engine;

namespace OstrelExtra;

/// <summary>Tells what it is wired to whether the values it gets meet a condition, and when that changes.</summary>
public abstract class AValueTrigger<T> : SceneComponent
{
    /// <summary>What counts as the value before the first.</summary>
    public T initValue = default!;

    // With every value

    public DesignerEvent<T> onValue = new();
    public DesignerEvent<bool> onCondition = new();
    public DesignerEvent onMeet = new(), onFail = new();

    // When the answer is another than for the value before

    public DesignerEvent<bool> onConditionChange = new();
    public DesignerEvent onNewlyMeet = new(), onNewlyFail = new();

    private bool _inited;
    private T _lastValue = default!;

    public T LastValue => _inited ? _lastValue : initValue;

    public void OnValue(T value)
    {
        bool met = CheckMeet(value), changed = met != CheckMeet(LastValue);
        onValue.Invoke(value);
        onCondition.Invoke(met);
        (met ? onMeet : onFail).Invoke();
        if (changed)
        {
            onConditionChange.Invoke(met);
            (met ? onNewlyMeet : onNewlyFail).Invoke();
        }
        _inited = true;
        _lastValue = value;
    }

    protected abstract bool CheckMeet(T value);
}
