/*
 * Keeps the top-level objects of a scene in order and switches them on together. AddRoot takes a
 * root from its former scene and sets its OwnScene, through which the objects below it find their
 * scene too. Roots added before Activate stay inactive until it runs; Unload destroys them.
 */
namespace Engine;

/// <summary>A tree of objects that is loaded and unloaded as one.</summary>
public sealed class Scene
{
    private readonly List<SceneObject> _roots = [];

    internal Scene(string name, bool isKept = false) => (Name, IsKept, IsActivated) = (name, isKept, isKept);

    public string Name { get; }

    /// <summary>The top-level objects, in order.</summary>
    public IReadOnlyList<SceneObject> Roots => _roots;

    public bool IsLoaded => IsActivated && !IsKept;

    /// <summary>Holds the objects that no change of scenes touches.</summary>
    internal bool IsKept { get; }

    internal bool IsActivated { get; private set; }

    internal T? FindComponent<T>() where T : class
    {
        foreach (SceneObject root in _roots)
            if (root.GetInChildren<T>() is { } found) return found;
        return null;
    }

    internal void Activate()
    {
        IsActivated = true;
        // The flag is set first because RefreshActive reads it; the copy lets callbacks add or
        // remove roots meanwhile.
        foreach (SceneObject root in _roots.ToArray()) root.RefreshActive();
    }

    internal void Unload()
    {
        // Each DestroyNow takes its root out of the list through RemoveRoot, hence the copy.
        foreach (SceneObject root in _roots.ToArray()) root.DestroyNow();
        IsActivated = false;
    }

    internal void AddRoot(SceneObject root)
    {
        if (root.OwnScene == this) return;
        root.OwnScene?.RemoveRoot(root);
        root.OwnScene = this;
        _roots.Add(root);
        root.RefreshActive();
    }

    internal void RemoveRoot(SceneObject root)
    {
        // A root held by another scene keeps its OwnScene.
        if (_roots.Remove(root)) root.OwnScene = null;
    }

    internal int IndexOf(SceneObject root) => _roots.IndexOf(root);

    internal void MoveRoot(SceneObject root, int index)
    {
        _roots.Remove(root);
        // Clamped after the removal: with three roots, index 5 becomes 2, the end.
        _roots.Insert(Math.Clamp(index, 0, _roots.Count), root);
    }

    public override string ToString() => Name;
}
