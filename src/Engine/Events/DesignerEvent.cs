namespace Engine;

/// <summary>Common ground of the events that content files wire: written listeners first, then those of code, in order.</summary>
public abstract class DesignerEventBase
{
    [Authored] private List<WiredCall> _calls = [];

    public IReadOnlyList<WiredCall> Calls => _calls;

    public void Wire(WiredCall call) => _calls.Add(call);

    /// <summary>The types of the values that the event hands over.</summary>
    public abstract IReadOnlyList<Type> ValueTypes { get; }

    protected void InvokeCalls(params object?[] passed)
    {
        foreach (WiredCall call in _calls.ToArray()) call.Invoke(passed);
    }

    protected bool HasCalls => _calls.Count > 0;

    /// <summary>Calls listeners, which may come and go meanwhile.</summary>
    protected static void Guard<TListener, TValue>(List<TListener> listeners, TValue value, Action<TListener, TValue> call)
        where TListener : Delegate
    {
        if (listeners.Count == 0) return;
        List<TListener> called = Lend<List<TListener>>.Take();
        called.AddRange(listeners);
        foreach (TListener listener in called)
        {
            try
            {
                call(listener, value);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, listener.Target);
            }
        }
        Lend<List<TListener>>.Return(called);
    }
}

/// <summary>An event without a value. A missing one is skipped: call it as <c>pressed?.Invoke()</c>.</summary>
public class DesignerEvent : DesignerEventBase
{
    private readonly List<Action> _listeners = [];

    public override IReadOnlyList<Type> ValueTypes => [];

    public void Add(Action listener) => _listeners.Add(listener);
    public void Remove(Action listener) => _listeners.Remove(listener);
    public void RemoveAll() => _listeners.Clear();

    public void Invoke()
    {
        if (HasCalls) InvokeCalls();
        Guard(_listeners, 0, static (l, _) => l());
    }
}

public class DesignerEvent<T> : DesignerEventBase
{
    private readonly List<Action<T>> _listeners = [];

    public override IReadOnlyList<Type> ValueTypes => [typeof(T)];

    public void Add(Action<T> listener) => _listeners.Add(listener);
    public void Remove(Action<T> listener) => _listeners.Remove(listener);
    public void RemoveAll() => _listeners.Clear();

    public void Invoke(T value)
    {
        if (HasCalls) InvokeCalls(value);
        Guard(_listeners, value, static (l, v) => l(v));
    }
}

public class DesignerEvent<T1, T2> : DesignerEventBase
{
    private readonly List<Action<T1, T2>> _listeners = [];

    public override IReadOnlyList<Type> ValueTypes => [typeof(T1), typeof(T2)];

    public void Add(Action<T1, T2> listener) => _listeners.Add(listener);
    public void Remove(Action<T1, T2> listener) => _listeners.Remove(listener);
    public void RemoveAll() => _listeners.Clear();

    public void Invoke(T1 first, T2 second)
    {
        if (HasCalls) InvokeCalls(first, second);
        Guard(_listeners, (first, second), static (l, v) => l(v.first, v.second));
    }
}

public class DesignerEvent<T1, T2, T3> : DesignerEventBase
{
    private readonly List<Action<T1, T2, T3>> _listeners = [];

    public override IReadOnlyList<Type> ValueTypes => [typeof(T1), typeof(T2), typeof(T3)];

    public void Add(Action<T1, T2, T3> listener) => _listeners.Add(listener);
    public void Remove(Action<T1, T2, T3> listener) => _listeners.Remove(listener);
    public void RemoveAll() => _listeners.Clear();

    public void Invoke(T1 first, T2 second, T3 third)
    {
        if (HasCalls) InvokeCalls(first, second, third);
        Guard(_listeners, (first, second, third), static (l, v) => l(v.first, v.second, v.third));
    }
}
