using Brackwen.StorageFeature;
using Engine;

/// <summary>What people or older vehicles do at a node of their ways. There is room for one.</summary>
public sealed class NodeTarget : SceneComponent
{
    /// <summary>Vehicles stand here at first.</summary>
    public bool spawner;

    /// <summary>Vehicles without work rest here.</summary>
    public bool idle;

    /// <summary>Vehicles work here: it is neither a rest nor a storage.</summary>
    public bool special;

    /// <summary>The storages where vehicles load, and those where they unload.</summary>
    public AStackStorage? pops, pushes;

    internal SceneComponent? visitor;

    public bool IsSpot => idle || special;

    public bool IsAvailable(Storage2Action action) => Find(action) != null;

    /// <summary>Null if nothing can be done there at the moment.</summary>
    internal AStackStorage? Find(Storage2Action action) =>
        (action == Storage2Action.Pop ? pops : pushes).OrNull() is { } storage && storage.CanRequest(action) ? storage : null;
}
