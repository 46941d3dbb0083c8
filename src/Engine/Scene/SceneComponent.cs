using System.Collections;

namespace Engine;

/// <summary>
/// One ability of a scene object. The engine calls the methods below when they are overridden; a callback that throws
/// is logged and stops nobody else.
/// </summary>
public abstract class SceneComponent : EngineObject
{
    private readonly ComponentType _type;
    private bool _enabled = true;
    private bool _created;
    private IDisposable? _untilDisabled;

    protected SceneComponent() => _type = ComponentType.Of(GetType());

    public SceneObject Object { get; internal set; } = null!;

    public Transform Transform => Object.Transform;

    /// <summary>The place in the interface, if the object has one.</summary>
    public UiRect? UiRect => Object.UiRect;

    /// <summary>A component goes by the name of its object.</summary>
    public override string Name { get => Object?.Name ?? ""; set => Object.Name = value; }

    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            RefreshOn();
        }
    }

    /// <summary>Enabled on an object that is active in its scene, and told so.</summary>
    public bool IsOn { get; private set; }

    internal bool IsStarted { get; set; }

    internal ComponentType ComponentType => _type;

    // Callbacks

    /// <summary>Once, when its object is first active in a scene, even if the component is disabled.</summary>
    protected internal virtual void OnCreated() { }
    protected internal virtual void OnEnabled() { }
    /// <summary>Once, before the first frame callback.</summary>
    protected internal virtual void OnStarted() { }
    protected internal virtual void OnFixedUpdate() { }
    protected internal virtual void OnUpdate() { }
    protected internal virtual void OnLateUpdate() { }
    protected internal virtual void OnDisabled() { }
    protected internal virtual void OnDestroyed() { }
    protected internal virtual void OnParentChanged() { }
    protected internal virtual void OnChildrenChanged() { }
    /// <summary>Inside the call that changed the size of the object's rectangle.</summary>
    protected internal virtual void OnRectSizeChanged() { }
    protected internal virtual void OnCanvasChanged() { }
    protected internal virtual void OnPaused() { }
    protected internal virtual void OnResumed() { }
    protected internal virtual void OnFocusChanged(bool focused) { }
    protected internal virtual void OnQuit() { }

    // Routines

    /// <summary>Runs the first step at once. Starts nothing and returns null while the object is inactive.</summary>
    public Routine? StartRoutine(IEnumerator steps)
    {
        if (!Object.ActiveInScene || IsDestroyed) return null;
        Routine routine = new(this, steps);
        Object.AddRoutine(routine);
        routine.Begin();
        return routine;
    }

    public void StopRoutine(Routine? routine) => routine?.Stop();

    /// <summary>Stops those that this component started.</summary>
    public void StopRoutines() => Object.StopRoutines(this);

    // Short ways to the object

    public T? Get<T>() where T : class => Object.Get<T>();
    public bool TryGet<T>([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out T? component) where T : class =>
        Object.TryGet(out component);
    public T? GetInChildren<T>(bool includeInactive = false) where T : class => Object.GetInChildren<T>(includeInactive);
    public T? GetInParents<T>(bool includeInactive = false) where T : class => Object.GetInParents<T>(includeInactive);

    // Life

    internal void Create()
    {
        if (_created || IsDestroyed) return;
        _created = true;
        if (_type.Has(Callback.Created)) Guard.Call(this, static c => c.OnCreated());
    }

    internal void RefreshOn()
    {
        bool on = _enabled && _created && !IsDestroyed && Object.ActiveInScene;
        if (on == IsOn) return;
        IsOn = on;
        if (_type.IsLayoutPart) UiRect?.MarkLayout();
        if (on)
        {
            FrameCallbacks.Add(this);
            if (_type.Has(Callback.Enabled)) Guard.Call(this, static c => c.OnEnabled());
        }
        else
        {
            FrameCallbacks.Remove(this);
            EndUntilDisabled();
            if (_type.Has(Callback.Disabled)) Guard.Call(this, static c => c.OnDisabled());
        }
    }

    public override void DestroyNow()
    {
        if (IsDestroyed) return;
        Object.StopRoutines(this);
        Enabled = false;
        FinishDestroying();
        Object.Remove(this);
    }

    /// <summary>The one thing that ends with the component's work: made when it is asked for, disposed of before <see cref="OnDisabled"/>.</summary>
    public T UntilDisabled<T>() where T : class, IDisposable, new() => (T)(_untilDisabled ??= new T());

    internal void FinishDestroying()
    {
        if (IsDestroyed) return;
        EndUntilDisabled();
        if (_created && _type.Has(Callback.Destroyed)) Guard.Call(this, static c => c.OnDestroyed());
        IsDestroyed = true;
    }

    private void EndUntilDisabled()
    {
        _untilDisabled?.Dispose();
        _untilDisabled = null;
    }
}
