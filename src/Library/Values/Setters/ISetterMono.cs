using Engine;
using OstrelExtra;

namespace KZRA.Core.Reflection;

/// <summary>Takes the values that setters write.</summary>
public interface IBinder<in T>
{
    void Bind(T value);
}

/// <summary>Has a value that setters can ask for.</summary>
public interface IValueProvider<out T>
{
    T GetValue();
}

/// <summary>
/// Writes values into other objects whenever something that it listens to changes. Changes that come while it is
/// disabled count at the next enabling.
/// </summary>
public abstract class ISetterMono : SceneComponent, IUpdatee
{
    /// <summary>Writes at every enabling, not only after a change that was missed.</summary>
    public bool setOnEnable = true;

    /// <summary>Waits until the frame's updates are over, and so writes once for many changes.</summary>
    public bool lateSet;

    /// <summary>What makes it write: flag triggers, each with the bits that count, such as <c>order 6</c>.</summary>
    public List<FlagListener> listeners = [];

    private bool _dirtyWhileDisabled = true;

    /// <summary>Writes now.</summary>
    public void ManuallySetAll()
    {
        _dirtyWhileDisabled = false;
        ReflectionWrapper.PushContext(this);
        try
        {
            DoSetAll();
        }
        catch
        {
            Log.Error($"[{GetType().Name}] Exception at {this}", this);
            throw;
        }
        finally
        {
            ReflectionWrapper.PopContext();
        }
    }

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime)
    {
        Updater.Unregister(this, UpdateType.Late);
        ManuallySetAll();
    }

    protected abstract void DoSetAll();

    protected override void OnCreated()
    {
        foreach (FlagListener listener in listeners)
        {
            listener.OnHeard += Hear;
            listener.Listen();
        }
    }

    protected override void OnEnabled()
    {
        if (setOnEnable || _dirtyWhileDisabled) ManuallySetAll();
    }

    protected override void OnDisabled()
    {
        if (!Updater.IsRegistered(this)) return;
        Updater.Unregister(this, UpdateType.Late);
        _dirtyWhileDisabled = true;
    }

    protected override void OnDestroyed()
    {
        foreach (FlagListener listener in listeners) listener.UnListen();
    }

    private void Hear(IListener heard)
    {
        if (!IsOn) _dirtyWhileDisabled = true;
        else if (lateSet) Updater.Register(this, UpdateType.Late);
        else ManuallySetAll();
    }
}
