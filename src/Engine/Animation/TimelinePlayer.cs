namespace Engine;

/// <summary>Plays a clip on demand, once unless it is one that repeats, and says when it is over.</summary>
public sealed class TimelinePlayer : SceneComponent
{
    [field: Authored] public Clip? Clip { get; set; }
    [field: Authored] public bool PlayOnEnable { get; set; }

    /// <summary>In seconds. A new time shows with the next frame while playing, or with <see cref="Evaluate"/>.</summary>
    public double Time { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>The clip has ended, or was stopped.</summary>
    public event Action<TimelinePlayer>? Stopped;

    /// <summary>Plays on from <see cref="Time"/>.</summary>
    public void Play() => IsPlaying = Clip != null;

    /// <summary>Objects stay as they are; the time goes back to the start.</summary>
    public void Stop()
    {
        if (!IsPlaying) return;
        IsPlaying = false;
        Time = 0;
        Callbacks.Raise(Stopped, this, this);
    }

    /// <summary>Shows the moment of <see cref="Time"/> inside the call.</summary>
    public void Evaluate() => Clip?.Show(Object, (float)Time);

    protected internal override void OnEnabled()
    {
        Animations.Timelines.Add(this);
        if (PlayOnEnable) Play();
    }

    protected internal override void OnDisabled()
    {
        Animations.Timelines.Remove(this);
        Stop();
    }

    internal void Advance(float step)
    {
        if (!IsPlaying || Clip is not { } clip) return;
        double from = Time;
        Time += step;
        // The last moment belongs to the clip too.
        bool isEnd = !clip.Loop && Time >= clip.Length - 1e-6;
        PassedEvents passed = new(clip, from / clip.Span, isEnd ? double.BitIncrement(1) : Time / clip.Span);
        while (IsPlaying && passed.MoveNext()) passed.Current.Raise(Object);
        if (!IsPlaying) return;
        Evaluate();
        if (isEnd) Stop();
    }
}
