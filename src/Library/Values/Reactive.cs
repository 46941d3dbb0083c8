using Engine;
using KZRA.Core.CallbackLists;
using Varrow;

/// <summary>Tells of its changes.</summary>
public interface IReactive : IDisposable
{
    /// <summary>There may be another value now, or the same.</summary>
    event Action OnValueChanged;

    void IDisposable.Dispose() { }
}

/// <summary>
/// A value that tells of its changes: a number, flag or text of the running game, a content, a parameter of the economy. Each can stand
/// wherever such a value is asked for.
/// </summary>
public interface IReactive<out T> : IReactive
{
    T Value { get; }
}

/// <summary>A value that can be set, whatever it holds.</summary>
public interface IValueWithSet : IReactive
{
    /// <summary>Takes what a save file has for it.</summary>
    object? Stored { get; set; }
}

public interface IValueWithSet<T> : IReactive<T>, IValueWithSet
{
    object? IValueWithSet.Stored { get => Value; set => SetValue(PersistentData.To<T>(value)); }

    void SetValue(T value);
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

/// <summary>Common ground of all that are no contents. Those who listen may come and go meanwhile.</summary>
public abstract class Reactive : IReactive
{
    private CallbackList? _onValueChanged;
    private Listening? _listening;

    public event Action? OnValueChanged
    {
        add => _onValueChanged += value;
        remove => _onValueChanged -= value;
    }

    /// <summary>Stops following what it is made of.</summary>
    public virtual void Dispose() => _listening?.End();

    /// <summary>Listens until the value is disposed.</summary>
    protected void Listen(IReactive? value, Action listener) => (_listening ??= new()).Begin(value, listener);

    /// <inheritdoc cref="Listen(IReactive, Action)"/>
    protected void Listen<TCallback>(_CallbackList<TCallback>? news, Action listener) where TCallback : Delegate =>
        (_listening ??= new()).Begin(news, listener);

    protected void InvokeValueChanged() => _onValueChanged?.Invoke();
}

public abstract class Reactive<T> : Reactive, IReactive<T>
{
    public abstract T Value { get; }
}

/// <summary>Never changes.</summary>
public abstract class ConstantValue<T>(T value) : IReactive<T>
{
    public event Action? OnValueChanged { add { } remove { } }

    public T Value => value;
}

/// <summary>Keeps its value and tells only of another one.</summary>
public abstract class StoredValue<T>(T value) : Reactive<T>
{
    private T _value = value;

    public sealed override T Value => _value;

    protected void Store(T value)
    {
        if (EqualityComparer<T>.Default.Equals(value, _value)) return;
        _value = value;
        InvokeValueChanged();
    }
}

/// <summary>Made of others: reckoned anew with each of their changes.</summary>
public abstract class DerivedValue<T> : StoredValue<T>
{
    private readonly Func<T> _reckon;

    protected DerivedValue(Func<T> reckon, params IReactive[] sources) : base(reckon())
    {
        _reckon = reckon;
        foreach (IReactive source in sources) Listen(source, Reckon);
    }

    private void Reckon() => Store(_reckon());
}

/// <summary>Stands for another value, which can be exchanged under those who follow it; 0, false or nothing without one.</summary>
public class BridgeValue<T> : Reactive<T?>
{
    private IReactive<T?>? _target;

    public bool IsConnected => _target != null;

    public override T? Value => _target == null ? default : _target.Value;

    /// <summary>Tells everyone if it is another one.</summary>
    public void Connect(IReactive<T?>? target)
    {
        target = target.OrNull();
        if (target == _target) return;
        Disconnect();
        _target = target;
        _target.Follow(InvokeValueChanged);
        InvokeValueChanged();
    }

    /// <summary>Tells nobody.</summary>
    public virtual void Disconnect()
    {
        _target.Follow(InvokeValueChanged, false);
        _target = null;
    }

    public override void Dispose() => Disconnect();
}
