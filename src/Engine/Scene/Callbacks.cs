namespace Engine;

/// <summary>Calls overridden methods and listeners: what throws is logged with its object, and all others still run.</summary>
internal static class Callbacks
{
    /// <summary>Raises an event.</summary>
    public static void Raise(Action? listeners, object? of = null)
    {
        foreach (Action listener in Delegate.EnumerateInvocationList(listeners))
            Guard.Call(listener, static l => l(), of);
    }

    /// <inheritdoc cref="Raise(Action?, object?)"/>
    public static void Raise<T>(Action<T>? listeners, T value, object? of = null)
    {
        foreach (Action<T> listener in Delegate.EnumerateInvocationList(listeners))
            Guard.Call(listener, value, static (l, v) => l(v), of);
    }

    /// <summary>Calls the components of one object.</summary>
    public static void Tell(SceneObject thing, Callback which, Action<SceneComponent> callback)
    {
        for (int i = 0; i < thing.Components.Count; i++)
        {
            SceneComponent component = thing.Components[i];
            if (component.IsOn && component.ComponentType.Has(which)) Guard.Call(component, callback);
        }
    }

    /// <summary>Calls every active component of every scene.</summary>
    public static void TellAll(Callback which, Action<SceneComponent> callback)
    {
        var all = Lend<List<SceneComponent>>.Take();
        foreach (Scene scene in Scenes.All)
            foreach (SceneObject root in scene.Roots) root.GetAllInChildren(all);
        foreach (SceneComponent component in all)
            if (component.IsOn && component.ComponentType.Has(which)) Guard.Call(component, callback);
        Lend<List<SceneComponent>>.Return(all);
    }
}
