using Engine;

/// <summary>Popups that nobody asked for wait here until the player is free.</summary>
[DeclaredOnly]
public sealed partial class PopupQueuer : SceneComponent
{
    /// <summary>Null until there are scenes.</summary>
    public static PopupQueuer? Instance => null;

    public void Queue(Entry entry) { }

    public bool HasQueuedAny(Predicate<Entry> predicate) => false;

    public void Remove(Predicate<Entry> predicate) { }

    public void ClearAll() { }
}
