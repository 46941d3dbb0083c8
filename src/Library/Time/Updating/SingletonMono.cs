using Engine;

namespace OstrelExtra;

/// <summary>A component that a scene holds once and everyone reaches by <see cref="Current"/>. It never makes itself.</summary>
public abstract class SingletonMono<T> : SceneComponent where T : SingletonMono<T>
{
    private static T? _current;
    private bool _instanced;

    static SingletonMono() => RunReset.Register(() => (_current, HasCurrent) = (null, false));

    /// <summary>The one that woke first, else any active one in the scenes.</summary>
    public static T? Current
    {
        get
        {
            if (!_current.Exists() && Scenes.FindComponent<T>() is { } found) found.BecomeCurrent();
            return _current.OrNull();
        }
    }

    public static bool HasCurrent { get; set; }

    /// <summary>Runs once, when this component becomes the one.</summary>
    protected virtual void OnNewSingletonInstance() { }

    protected override void OnCreated()
    {
        if (_current.Exists() && _current != this) Log.Error($"Multiple SingletonMono of {this}", this);
        else BecomeCurrent();
    }

    protected override void OnDestroyed()
    {
        if (_current == this) (_current, HasCurrent) = (null, false);
    }

    private void BecomeCurrent()
    {
        _current = (T)this;
        HasCurrent = true;
        if (_instanced) return;
        _instanced = true;
        OnNewSingletonInstance();
    }
}
