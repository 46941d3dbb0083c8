namespace Engine;

/// <summary>
/// Plays sounds: one clip that can be moved and looped, and any number of others once. Silent while its object is inactive.
/// </summary>
public class SoundSource : SceneComponent
{
    /// <summary>A sound that is cut, or begins in its middle, takes so many seconds: faster would click.</summary>
    private protected const float Seam = 0.05f;

    /// <summary>A source that is sent so near to where it is plays on; going there would be heard as a stumble.</summary>
    private const double Near = 0.1;

    private readonly List<Playback> _once = [];
    private float _start;

    /// <summary>What <see cref="Play"/> begins; what plays already is not changed.</summary>
    [field: Authored] public SoundClip? Clip { get; set; }

    /// <summary>Whether the clip repeats its loop. A machine runs through its start-up first and winds down when the loop ends.</summary>
    [field: Authored] public bool Loop { get; set; }

    [field: Authored] public bool Mute { get; set; }

    /// <summary>0 to 1.</summary>
    [field: Authored] public float Volume { get; set; } = 1;

    /// <summary>At this distance from the <see cref="SoundListener"/> it fades to nothing; 0: equally loud everywhere.</summary>
    [field: Authored] public float Reach { get; set; }

    public bool IsPlaying => Main is { IsOver: false } || _once.Exists(static p => !p.IsOver);

    /// <summary>Seconds into the clip. A playing source moves at once, a silent one begins there.</summary>
    public float Position
    {
        get => Main is { IsOver: false } main ? (float)main.Position : _start;
        set
        {
            _start = value;
            if (Main is { IsOver: false }) Begin();
        }
    }

    private protected Playback? Main { get; set; }

    private protected virtual float FadeIn => _start > 0 ? Seam : 0;

    public void Play()
    {
        Begin();
        _start = 0;
    }

    /// <summary>Plays a clip over all others.</summary>
    public void PlayOnce(SoundClip clip, float volume = 1)
    {
        if (!CanPlay(clip)) return;
        Playback playback = new(clip, 0, false, volume);
        _once.Add(playback);
        Let(playback, 0);
    }

    public void Stop()
    {
        Main?.Voice?.End(GlideSeconds(louder: false));
        Main = null;
        foreach (Playback playback in _once) playback.Voice?.End(Seam);
        _once.Clear();
        _start = 0;
    }

    protected internal override void OnLateUpdate()
    {
        _once.RemoveAll(static p => p.IsOver);
        foreach (Playback playback in _once) SetVolume(playback);
        if (Main is not { IsOver: false }) return;
        Main.Loops = Loop;
        SetVolume(Main);
        // Where a playing source was moved to concerns only a Play that follows at once.
        _start = 0;
    }

    protected internal override void OnDisabled() => Stop();

    private protected virtual float VolumeOf(Playback playback) =>
        Mute ? 0 : Volume * playback.Share * playback.Clip.Mix * SoundListener.Hears(Transform.Position, Reach);

    private protected virtual float GlideSeconds(bool louder) => Seam;

    private protected void Let(Playback playback, float fadeIn, Playback? beside = null)
    {
        playback.LetBeHeard(VolumeOf(playback), fadeIn, beside);
        if (playback.Clip.Hush < 1 && !Mute) Sounds.HushMusic(playback.Clip.Hush);
    }

    private void Begin()
    {
        if (!CanPlay(Clip)) return;
        if (Main is { IsOver: false } main && main.Clip == Clip && IsNear(main.Position))
        {
            main.Loops = Loop;
            return;
        }
        Main?.Voice?.End(GlideSeconds(louder: false));
        Main = new(Clip, _start, Loop);
        Let(Main, FadeIn);
    }

    private bool CanPlay([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] SoundClip? clip) =>
        clip.Exists() && Enabled && Object.ActiveInScene;

    private bool IsNear(double position) => position == _start || (_start > 0 && Math.Abs(position - _start) < Near);

    private void SetVolume(Playback playback)
    {
        float volume = VolumeOf(playback);
        if (playback.Voice is { } voice && voice.Volume != volume) voice.Glide(volume, GlideSeconds(volume > voice.Volume));
    }
}
