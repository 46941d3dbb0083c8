namespace Engine;

/// <summary>Plays a clip once, on demand, and says when it is over.</summary>
public sealed class TimelinePlayer : SceneComponent
{
    [Authored] private Clip? _clip;
    [Authored] private bool _playOnEnable;

    public Clip? Clip { get => _clip; set => _clip = value; }
    public bool PlayOnEnable { get => _playOnEnable; set => _playOnEnable = value; }

    /// <summary>In seconds. Setting it shows nothing by itself: see <see cref="Evaluate"/>.</summary>
    public double Time { get; set; }

    [DeclaredOnly]
    public bool IsPlaying => false;

    public event Action<TimelinePlayer>? Stopped;

    [DeclaredOnly]
    public void Play() => _ = Stopped;

    [DeclaredOnly]
    public void Stop() { }

    /// <summary>Shows the moment of <see cref="Time"/> inside the call.</summary>
    [DeclaredOnly]
    public void Evaluate() { }
}
