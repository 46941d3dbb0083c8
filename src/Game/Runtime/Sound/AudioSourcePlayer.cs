using Engine;
using OstrelExtra.Pathing;
using Varrow;

/// <summary>Plays what is heard of the world: as loud as the player has set, and not while an advertisement shows.</summary>
public sealed class AudioSourcePlayer : SceneComponent
{
    /// <summary>If none, the one beside it.</summary>
    public SoundSource? source;

    private float _masterVolume;
    private bool _isLoop;

    /// <summary>Short sounds of many sources don't pile up: the nearest is heard.</summary>
    public void Play()
    {
        if (source == null) return;
        source.Loop = _isLoop;
        // One that still winds down runs on.
        if (_isLoop && source.IsPlaying) return;
        if (PlaySoundLimiter.Instance.CheckPlayable(source)) source.Play();
    }

    /// <summary>What runs winds down first.</summary>
    public void Stop()
    {
        if (_isLoop) source?.Loop = false;
        else source?.Stop();
    }

    protected override void OnCreated()
    {
        source = source.OrNull() ?? Get<SoundSource>();
        if (source != null) (_masterVolume, _isLoop) = (source.Volume, source.Loop);
    }

    protected override void OnEnabled()
    {
        Settings.SfxEnabled.Changed += OnEnabledChanged;
        Settings.SfxVolume.Changed += OnVolumeChanged;
        Mediation.AdShown += OnAdChanged;
        Mediation.AdDismissed += OnAdChanged;
        Apply();
    }

    protected override void OnDisabled()
    {
        Settings.SfxEnabled.Changed -= OnEnabledChanged;
        Settings.SfxVolume.Changed -= OnVolumeChanged;
        Mediation.AdShown -= OnAdChanged;
        Mediation.AdDismissed -= OnAdChanged;
    }

    private void OnEnabledChanged(bool isEnabled) => Apply();

    private void OnVolumeChanged(float volume) => Apply();

    private void OnAdChanged(Mediation.AdType type) => Apply();

    private void Apply()
    {
        source?.Mute = !Settings.SfxEnabled || Mediation.IsAdShowing;
        source?.Volume = _masterVolume * Settings.SfxVolume;
    }
}

/// <summary>Lets a vehicle be heard while it drives.</summary>
public sealed class DrivingSound : SceneComponent
{
    [Needed] public NodeMover mover = null!;
    [Needed] public AudioSourcePlayer player = null!;

    private bool _isHeard;

    protected override void OnDisabled() => _isHeard = false;

    protected override void OnUpdate()
    {
        if (mover.IsMoving == _isHeard) return;
        _isHeard = mover.IsMoving;
        if (_isHeard) player.Play();
        else player.Stop();
    }
}
