using System.Collections;
using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>Plays a particle effect as it is told, and tells what becomes of it.</summary>
public sealed class ParticlesWrapper : SceneComponent
{
    public ParticleEffect? ps;

    /// <summary>Raises the two events, once each time it is enabled.</summary>
    public bool autoEvents;

    /// <summary>Raised when the last particle is gone.</summary>
    public DesignerEvent<ParticleEffect> onComplete = new();

    /// <summary>No more particles come.</summary>
    public DesignerEvent<ParticleEffect> onStop = new();

    public void Play() => ps.OrNull()?.Play();

    public void PlayOrPause(bool b)
    {
        if (b) Play();
        else ps.OrNull()?.Pause(withChildren: false);
    }

    /// <param name="b">If false, what flies already ends its life.</param>
    public void PlayOrStopEmit(bool b)
    {
        if (b) Play();
        else ps.OrNull()?.Stop(withChildren: false);
    }

    /// <param name="b">If false, what flies already is gone at once.</param>
    public void PlayOrClear(bool b)
    {
        if (b) Play();
        else ps.OrNull()?.Stop(withChildren: false, clear: true);
    }

    public void OnComplete(Action<ParticleEffect> action) => WaitFor(static ps => !ps.IsAlive(), action);

    public void OnStop(Action<ParticleEffect> action) => WaitFor(static ps => !ps.IsPlaying, action);

    /// <summary>Calls back in every frame that brings particles, with the newest one, until no more come.</summary>
    public void OnEmit(Action<ParticleEffect, Particle> action) => StartRoutine(TellOfEach(action));

    protected override void OnEnabled()
    {
        if (!autoEvents) return;
        OnComplete(onComplete.Invoke);
        OnStop(onStop.Invoke);
    }

    private void WaitFor(Predicate<ParticleEffect> state, Action<ParticleEffect> action) =>
        this.KZRAWait(Wait.Until(() => !ps.Exists() || state(ps)), () =>
        {
            if (ps.Exists()) action(ps);
        });

    private IEnumerator TellOfEach(Action<ParticleEffect, Particle> action)
    {
        yield return Wait.Until(() => ps is not { IsDestroyed: false, IsPlaying: false });
        int told = ps.OrNull()?.BirthCount ?? 0;
        while (ps is { IsDestroyed: false, IsPlaying: true })
        {
            if (ps.BirthCount != told && ps.Newest is { } newest) action(ps, newest);
            told = ps.BirthCount;
            yield return null;
        }
    }
}

/// <summary>Tells when particle effects are over, each for itself or all of them.</summary>
public sealed class MultipleParticlesListener : SceneComponent
{
    /// <summary>Looks for the effects on its object and below.</summary>
    public bool autoSearchOnEnable;

    /// <summary>Looks for the effects only when it is switched on for the first time.</summary>
    public bool autoSearchOnce;

    /// <summary>Leaves out effects that belong to another one above them.</summary>
    public bool autoSearchOnlyRoots = true;
    public List<ParticleEffect> particles = [];

    /// <summary>Raises each event once, without an effect, when it holds for all.</summary>
    public bool grouped;

    /// <summary>Raised when the last particle is gone.</summary>
    public DesignerEvent<ParticleEffect?> onComplete = new();

    /// <summary>No more particles come.</summary>
    public DesignerEvent<ParticleEffect?> onStop = new();

    private bool _autoSearched;

    protected override void OnEnabled()
    {
        if (autoSearchOnEnable && !(autoSearchOnce && _autoSearched)) Search();
        if (particles.Count == 0) return;
        if (grouped) Watch(null, particles);
        else foreach (ParticleEffect effect in particles) Watch(effect, [effect]);
    }

    private void Search()
    {
        _autoSearched = true;
        List<ParticleEffect> all = Object.GetAllInChildren<ParticleEffect>(includeInactive: true);
        particles = autoSearchOnlyRoots ? all.FindAll(IsRoot) : all;

        bool IsRoot(ParticleEffect effect) => !all.Exists(other => other != effect && effect.Transform.IsBelow(other.Transform));
    }

    private void Watch(ParticleEffect? told, List<ParticleEffect> watched)
    {
        this.KZRAWait(Wait.Until(() => !watched.Exists(static e => e.Exists() && e.IsAlive())), () => onComplete.Invoke(told));
        this.KZRAWait(Wait.Until(() => !watched.Exists(static e => e.Exists() && e.IsPlaying)), () => onStop.Invoke(told));
    }
}
