using Engine;
using KZRA.Core.CallbackLists;

/// <summary>Tells of its changes. What is made of others follows them until it is disposed.</summary>
public interface IReactive : IDisposable
{
    /// <summary>The value may be another one now, or the same.</summary>
    event Action OnValueChanged;

    void IDisposable.Dispose() { }
}

/// <summary>A value that tells of its changes: a number, flag or text of the running game, a content, a parameter of the economy.</summary>
public interface IReactive<out T> : IReactive
{
    T Value { get; }
}

/// <summary>Common ground of the values of the running game. Those who listen may come and go meanwhile.</summary>
public abstract class Reactive : IReactive
{
    private CallbackList? _onValueChanged;

    public event Action? OnValueChanged
    {
        add => _onValueChanged += value;
        remove => _onValueChanged -= value;
    }

    /// <summary>Stops following what it is made of.</summary>
    public virtual void Dispose() { }

    protected void InvokeValueChanged() => _onValueChanged?.Invoke();
}

public abstract class Reactive<T> : Reactive, IReactive<T>
{
    public abstract T Value { get; }
}

public static class ReactiveFollowing
{
    /// <summary>Listens to a value or stops it. A listener is there only once; without a value nothing happens.</summary>
    public static void Follow(this IReactive? value, Action listener, bool follow = true)
    {
        if (!value.Exists()) return;
        value.OnValueChanged -= listener;
        if (follow) value.OnValueChanged += listener;
    }
}
