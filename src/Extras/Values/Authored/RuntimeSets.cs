using Engine;

namespace OstrelExtra.DataArchitecture;

/// <summary>Something that anybody who refers to it can make happen, and hear of.</summary>
public sealed class ScriptableEvent : AuthoredAsset, IEvent
{
    public event Action? OnEvent;

    public void InvokeMainEvent() => OnEvent?.Invoke();
}

/// <summary>Gathers what comes and goes in the running game.</summary>
public abstract class RuntimeSet : AuthoredAsset, IEvent
{
    public event Action? OnSetChanged;

    public void InvokeMainEvent() => OnSetChanged?.Invoke();
}

public abstract class RuntimeSet<T> : RuntimeSet
{
    [NotAuthored] public readonly List<T> list = [];

    /// <summary>Adds an item. Adding it twice changes nothing.</summary>
    public void Add(T item)
    {
        if (list.Contains(item)) return;
        list.Add(item);
        InvokeMainEvent();
    }

    public void Remove(T item)
    {
        if (list.Remove(item)) InvokeMainEvent();
    }
}

public sealed class GameObjectRuntimeSet : RuntimeSet<SceneObject>;
