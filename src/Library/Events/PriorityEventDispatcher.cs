using Engine;

/// <summary>
/// Calls listeners at once, the lowest priority first. The latest of equal ones is first too, unless they are the last
/// of several priorities.
/// </summary>
public class PriorityEventDispatcher<K, T, C> where K : notnull where C : IEqualityComparer<K>, new()
{
    private readonly Dictionary<K, PriorityList<Listener>> _listeners = new(new C());

    public delegate void Handler(K key, T data);

    /// <summary>While paused, events are lost.</summary>
    public bool Paused { get; set; }

    /// <summary>A handler listens to a key once, with its first priority.</summary>
    public void AddListener(K key, Handler handler, int priority = 0)
    {
        if (!_listeners.TryGetValue(key, out PriorityList<Listener>? listeners)) _listeners[key] = listeners = new();
        Listener listener = new(handler, priority);
        if (listeners.Contains(listener)) Log.Warning($"PriorityEventDispatcher::AddListener : ({key}, {handler}) already added");
        else listeners.Add(listener);
    }

    public void RemoveListener(K key, Handler handler)
    {
        if (_listeners.TryGetValue(key, out PriorityList<Listener>? listeners)) listeners.Remove(new(handler, 0));
    }

    public void RemoveAllListeners() => _listeners.Clear();

    /// <summary>Calls the handlers in order. Handlers that come or go meanwhile do so from the next event on; one that fails ends the round.</summary>
    public void Dispatch(K key, T data)
    {
        if (Paused || !_listeners.TryGetValue(key, out PriorityList<Listener>? listeners)) return;
        List<Listener> round = Lend<List<Listener>>.Take();
        for (int i = 0; i < listeners.Count; i++) round.Add(listeners[i]);
        try
        {
            foreach (Listener listener in round) listener.Handler(key, data);
        }
        finally
        {
            Lend<List<Listener>>.Return(round);
        }
    }

    public sealed class Listener(Handler handler, int priority) : IComparable<Listener>, IEquatable<Listener>
    {
        public int Priority { get; set; } = priority;

        public Handler Handler => handler;

        public int CompareTo(Listener? other) => Priority.CompareTo(other?.Priority);

        /// <summary>Listeners are equal if they call the same, whatever their priority.</summary>
        public bool Equals(Listener? other) => other != null && handler == other.Handler;

        public override bool Equals(object? obj) => Equals(obj as Listener);

        public override int GetHashCode() => handler.GetHashCode();

        public override string ToString() => $"[Listener: Priority={Priority}]";
    }
}
