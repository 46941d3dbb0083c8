using Engine;
using KZRA.Core.CallbackLists;

/// <summary>What somebody listens to, so that it ends as a whole. Contents, views and components have one: see their <c>Listen</c>.</summary>
public sealed class Listening : IDisposable
{
    private readonly List<(object? Source, Delegate Listener)> _begun = [];

    /// <summary>Begins to listen. Without a value nothing happens. A listener is there only once.</summary>
    public void Begin(IReactive? value, Action listener)
    {
        if (!value.Exists() || _begun.Contains((value, listener))) return;
        value.OnValueChanged += listener;
        _begun.Add((value, listener));
    }

    public void Begin<TCallback>(_CallbackList<TCallback>? list, TCallback listener) where TCallback : Delegate
    {
        if (list == null || _begun.Contains((list, listener))) return;
        list.Add(listener);
        _begun.Add((list, listener));
    }

    /// <summary>For a listener that only wants to know that it happened.</summary>
    public void Begin<TCallback>(_CallbackList<TCallback>? list, Action listener) where TCallback : Delegate
    {
        if (list != null) Begin(list, list.Wrap(listener));
    }

    /// <summary>For what begins and ends in a way of its own.</summary>
    public void Begin(Action end) => _begun.Add((this, end));

    /// <summary>For what was made to listen itself: it is disposed in the end.</summary>
    public T Keep<T>(T made) where T : IDisposable
    {
        Begin(made.Dispose);
        return made;
    }

    /// <summary>What begins from here on ends with the next <see cref="End"/>, without the rest.</summary>
    public void Nest()
    {
        if (_begun.Count > 0) _begun.Add(default);
    }

    public void End()
    {
        while (_begun.Count > 0)
        {
            (object? source, Delegate listener) = _begun[^1];
            _begun.RemoveAt(_begun.Count - 1);
            if (source == null) return;
            if (source == this) ((Action)listener)();
            else if (source is IReactive value) value.OnValueChanged -= (Action)listener;
            else ((ICallbackList)source).Remove(listener);
        }
    }

    public void Dispose()
    {
        while (_begun.Count > 0) End();
    }
}

public static class ComponentListening
{
    /// <summary>Listens until the component is disabled.</summary>
    public static void Listen(this SceneComponent component, IReactive? value, Action listener) =>
        component.UntilDisabled<Listening>().Begin(value, listener);

    /// <inheritdoc cref="Listen(SceneComponent, IReactive, Action)"/>
    public static void Listen<TCallback>(this SceneComponent component, _CallbackList<TCallback>? news, TCallback listener) where TCallback : Delegate =>
        component.UntilDisabled<Listening>().Begin(news, listener);

    /// <inheritdoc cref="Listen(SceneComponent, IReactive, Action)"/>
    public static void Listen<TCallback>(this SceneComponent component, _CallbackList<TCallback>? news, Action listener) where TCallback : Delegate =>
        component.UntilDisabled<Listening>().Begin(news, listener);

    /// <inheritdoc cref="Listen(SceneComponent, IReactive, Action)"/>
    public static void Listen<TListener>(this SceneComponent component, DesignerEventBase<TListener>? news, TListener listener) where TListener : Delegate
    {
        if (news == null) return;
        news.Add(listener);
        component.EndWith(() => news.Remove(listener));
    }

    /// <summary>Whenever the window gets another size or is mirrored, until the component is disabled.</summary>
    public static void ListenToResize(this SceneComponent component, Action listener)
    {
        Screen.Resized += listener;
        component.EndWith(() => Screen.Resized -= listener);
    }

    /// <summary>What <see cref="SceneComponent.OnDisabled"/> would do. It stands beside what it ends.</summary>
    public static void EndWith(this SceneComponent component, Action end) => component.UntilDisabled<Listening>().Begin(end);
}
