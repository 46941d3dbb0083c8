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
}

/// <typeparam name="TListener">An <see cref="Action"/> that takes the event's values.</typeparam>
public abstract class DesignerEventBase<TListener> : DesignerEventBase where TListener : Delegate
{
    private readonly List<TListener> _listeners = [];

    public override IReadOnlyList<Type> ValueTypes => typeof(TListener).GetGenericArguments();

    public void Add(TListener listener) => _listeners.Add(listener);
    public void Remove(TListener listener) => _listeners.Remove(listener);
    public void RemoveAll() => _listeners.Clear();

    /// <summary>Calls the listeners of code, which may come and go meanwhile.</summary>
    protected void Tell<TValue>(TValue value, Action<TListener, TValue> call)
    {
        if (_listeners.Count == 0) return;
        List<TListener> called = Lend<List<TListener>>.Take();
        called.AddRange(_listeners);
        foreach (TListener listener in called) Guard.Call(listener, value, call, listener.Target);
        Lend<List<TListener>>.Return(called);
    }
}

/// <summary>An event without a value. A missing one is skipped: call it as <c>pressed?.Invoke()</c>.</summary>
public class DesignerEvent : DesignerEventBase<Action>
{
    public void Invoke()
    {
        if (HasCalls) InvokeCalls();
        Tell(0, static (l, _) => l());
    }
}

public class DesignerEvent<T> : DesignerEventBase<Action<T>>
{
    public void Invoke(T value)
    {
        if (HasCalls) InvokeCalls(value);
        Tell(value, static (l, v) => l(v));
    }
}

public class DesignerEvent<T1, T2> : DesignerEventBase<Action<T1, T2>>
{
    public void Invoke(T1 first, T2 second)
    {
        if (HasCalls) InvokeCalls(first, second);
        Tell((first, second), static (l, v) => l(v.first, v.second));
    }
}
