using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>A thing in a scene: a name, a place, children, and the components that make it do something.</summary>
public sealed class SceneObject : EngineObject
{
    private readonly List<SceneComponent> _components = [];
    private List<Routine>? _routines;
    private bool _active = true;

    public SceneObject(string name = "", SceneObject? parent = null) : this(name, parent, asRect: false, Scenes.Active) { }

    private SceneObject(string name, SceneObject? parent, bool asRect, Scene? scene)
    {
        Name = name;
        Transform = asRect ? new UiRect() : new Transform();
        Attach(Transform);
        if (parent != null) Transform.SetParent(parent.Transform, keepWorldPlace: false);
        else scene?.AddRoot(this);
        RefreshActive();
    }

    /// <summary>An object of the interface, placed by a <see cref="UiRect"/>.</summary>
    public static SceneObject NewRect(string name = "", SceneObject? parent = null) => new(name, parent, asRect: true, Scenes.Active);

    /// <summary>An object outside every scene, to be copied; nothing in it is ever called.</summary>
    public static SceneObject NewTemplate(string name = "", bool asRect = false) => new(name, null, asRect, scene: null);

    public Transform Transform { get; }

    /// <summary>The place in the interface, if the object has one.</summary>
    public UiRect? UiRect => Transform as UiRect;

    /// <summary>The scene whose tree holds the object; null in templates and for objects kept across scenes.</summary>
    public Scene? Scene => Root.OwnScene is { IsKept: false } scene ? scene : null;

    internal Scene? OwnScene { get; set; }

    /// <summary>Copied, never shown: neither the object nor one above it stands in a scene.</summary>
    public bool IsTemplate => Root.OwnScene == null;

    public SceneObject? Parent => Transform.Parent?.Object;

    public SceneObject Root
    {
        get
        {
            Transform top = Transform;
            while (top.Parent != null) top = top.Parent;
            return top.Object;
        }
    }

    public IReadOnlyList<SceneComponent> Components => _components;

    /// <summary>The object's own flag. What counts in the scene is <see cref="ActiveInScene"/>.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value || IsDestroyed) return;
            _active = value;
            RefreshActive();
        }
    }

    /// <summary>Active, all objects above it too, and in a scene.</summary>
    public bool ActiveInScene { get; private set; }

    /// <summary>Moves the object to the scenes' top level and keeps it when scenes change.</summary>
    public void KeepAcrossScenes() => MoveTo(Scenes.Kept);

    /// <summary>Moves the object to the top level of a scene; its place in the world stays.</summary>
    public void MoveTo(Scene scene)
    {
        if (Parent != null) Transform.SetParent(null, keepWorldPlace: true);
        scene.AddRoot(this);
    }

    // Components

    public T Add<T>() where T : SceneComponent, new() => (T)Start(Attach(new T()));

    public SceneComponent Add(Type type) => Start(Attach(ComponentType.Create(type)));

    /// <summary>Adds a component that is not called until its object is active, so that its fields can be set first.</summary>
    internal SceneComponent AddQuietly(Type type) => Attach(ComponentType.Create(type));

    private SceneComponent Attach(SceneComponent component)
    {
        _components.Add(component);
        component.Object = this;
        return component;
    }

    private SceneComponent Start(SceneComponent component)
    {
        if (ActiveInScene)
        {
            component.Create();
            component.RefreshOn();
        }
        return component;
    }

    internal void Remove(SceneComponent component) => _components.Remove(component);

    public T? Get<T>() where T : class
    {
        foreach (SceneComponent component in _components)
            if (component is T match) return match;
        return null;
    }

    public SceneComponent? Get(Type type)
    {
        foreach (SceneComponent component in _components)
            if (type.IsInstanceOfType(component)) return component;
        return null;
    }

    public bool TryGet<T>([NotNullWhen(true)] out T? component) where T : class => (component = Get<T>()) != null;

    public T GetOrAdd<T>() where T : SceneComponent, new() => Get<T>() ?? Add<T>();

    /// <summary>The first match here or below, depth first in sibling order.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInScene) return null;
        if (Get<T>() is { } own) return own;
        for (int i = 0; i < Transform.Children.Count; i++)
            if (Transform.Children[i].Object.GetInChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    /// <summary>The nearest match here or above.</summary>
    public T? GetInParents<T>(bool includeInactive = false) where T : class
    {
        for (SceneObject? at = this; at != null; at = at.Parent)
            if ((includeInactive || at.ActiveInScene) && at.Get<T>() is { } found) return found;
        return null;
    }

    public void GetAll<T>(List<T> into) where T : class
    {
        foreach (SceneComponent component in _components)
            if (component is T match) into.Add(match);
    }

    public List<T> GetAll<T>() where T : class
    {
        List<T> found = [];
        GetAll(found);
        return found;
    }

    public void GetAllInChildren<T>(List<T> into, bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInScene) return;
        GetAll(into);
        for (int i = 0; i < Transform.Children.Count; i++) Transform.Children[i].Object.GetAllInChildren(into, includeInactive);
    }

    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        List<T> found = [];
        GetAllInChildren(found, includeInactive);
        return found;
    }

    public List<T> GetAllInParents<T>(bool includeInactive = false) where T : class
    {
        List<T> found = [];
        for (SceneObject? at = this; at != null; at = at.Parent)
            if (includeInactive || at.ActiveInScene) at.GetAll(found);
        return found;
    }

    /// <summary>The object below at a path such as <c>body/arm</c>, inactive or not.</summary>
    public SceneObject? Find(string path) => Transform.Find(path)?.Object;

    // Life

    internal void RefreshActive()
    {
        bool active = _active && (Transform.Parent is { } parent ? parent.Object.ActiveInScene : OwnScene is { IsActivated: true });
        if (active == ActiveInScene) return;
        var changed = Lend<List<SceneComponent>>.Take();
        MarkActive(active, changed);
        if (active)
        {
            foreach (SceneComponent component in changed)
                if (component.Object.ActiveInScene) component.Create();
        }
        foreach (SceneComponent component in changed) component.RefreshOn();
        if (!active)
        {
            foreach (SceneComponent component in changed)
                if (component is Transform { Object.ActiveInScene: false } place) place.Object.StopRoutines(null);
        }
        Lend<List<SceneComponent>>.Return(changed);
    }

    private void MarkActive(bool active, List<SceneComponent> changed)
    {
        ActiveInScene = active;
        changed.AddRange(_components);
        for (int i = 0; i < Transform.Children.Count; i++)
        {
            SceneObject child = Transform.Children[i].Object;
            if (child._active && child.ActiveInScene != active) child.MarkActive(active, changed);
        }
    }

    public override void DestroyNow()
    {
        if (IsDestroyed) return;
        Active = false;
        DestroyTree();
        Transform? former = Transform.Detach();
        OwnScene?.RemoveRoot(this);
        former?.TellChildrenChanged();
    }

    private void DestroyTree()
    {
        if (IsDestroyed) return;
        foreach (Transform child in Transform.Children.ToArray()) child.Object.DestroyTree();
        foreach (SceneComponent component in _components.ToArray()) component.FinishDestroying();
        IsDestroyed = true;
    }

    // Routines live on the object: they end when it goes inactive, whatever their component does.

    internal void AddRoutine(Routine routine) => (_routines ??= []).Add(routine);

    internal void RemoveRoutine(Routine routine) => _routines?.Remove(routine);

    internal void StopRoutines(SceneComponent? owner)
    {
        if (_routines is not { Count: > 0 }) return;
        foreach (Routine routine in _routines.ToArray())
            if (owner == null || routine.Owner == owner) routine.Stop();
    }
}
