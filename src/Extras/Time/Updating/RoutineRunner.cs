using System.Collections;
using Engine;

namespace OstrelExtra;

/// <summary>
/// Runs routines for components that may be inactive: one step a frame whatever the routine yields, a rest while its
/// owner is off, and an end when the owner is gone. Engine routines that no scene may stop can start on it too.
/// </summary>
public sealed class RoutineRunner : SceneComponent, IUpdatee
{
    [RunState] private static RoutineRunner? _global;

    private readonly Dictionary<IEnumerator, SceneComponent?> _routines = [], _queuedAdds = [];
    private bool _isUpdating;

    /// <summary>The one runner for all; made when it is first asked for.</summary>
    public static RoutineRunner Global => _global.OrNull() ?? (_global = CreateMono());

    /// <summary>Takes the first step at once.</summary>
    public void AddRoutine(IEnumerator routine, SceneComponent? owner)
    {
        if (Step(routine, owner)) (_isUpdating ? _queuedAdds : _routines)[routine] = owner;
    }

    public void RemoveRoutine(IEnumerator routine)
    {
        _queuedAdds.Remove(routine);
        _routines.Remove(routine);
    }

    /// <summary>Removes all routines of that owner.</summary>
    public void RemoveRoutine(SceneComponent? owner)
    {
        RemoveAll(_queuedAdds, owner);
        RemoveAll(_routines, owner);
    }

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime)
    {
        _isUpdating = true;
        // Removing during the walk is allowed, adding is not.
        foreach ((IEnumerator routine, SceneComponent? owner) in _routines)
        {
            if (!owner.Exists()) _routines.Remove(routine);
            else if (owner.IsOn && !Step(routine, owner)) _routines.Remove(routine);
        }
        _isUpdating = false;
        foreach ((IEnumerator routine, SceneComponent? owner) in _queuedAdds) _routines[routine] = owner;
        _queuedAdds.Clear();
    }

    protected override void OnEnabled() => Updater.Register(this);

    protected override void OnDisabled() => Updater.Unregister(this);

    private static RoutineRunner CreateMono()
    {
        SceneObject host = DummyMono.Create("QM_RoutineRunner", "QM_RoutineRunner").Object;
        host.KeepAcrossScenes();
        return host.Add<RoutineRunner>();
    }

    /// <summary>True if there is more to come. A failure ends the routine.</summary>
    private static bool Step(IEnumerator routine, SceneComponent? owner)
    {
        try
        {
            return routine.MoveNext();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, owner);
            return false;
        }
    }

    private static void RemoveAll(Dictionary<IEnumerator, SceneComponent?> routines, SceneComponent? owner)
    {
        foreach ((IEnumerator routine, SceneComponent? itsOwner) in routines)
            if (itsOwner.OrNull() == owner.OrNull()) routines.Remove(routine);
    }
}

/// <summary>Routines on it outlive the scene that brought it.</summary>
public sealed class SingletonCoroutineRunner : SingletonMono<SingletonCoroutineRunner>
{
    protected override void OnNewSingletonInstance() => Object.KeepAcrossScenes();
}
