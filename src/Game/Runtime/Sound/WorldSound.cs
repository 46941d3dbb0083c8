using Engine;
using Varrow;

/// <summary>
/// Lets the sound beside it follow the player's settings, as the sounds of the interface do, and whatever makes it. Behind popups it is as soft as
/// the music.
/// </summary>
public sealed class WorldSound : SceneComponent
{
    /// <summary>The seconds after a strike in which only a nearer source may play the same clip.</summary>
    public float rest;

    private SoundSource? _source;
    private SoundManager? _manager;
    private float _volume;
    private bool _hasRun;

    private SoundSource? Source
    {
        get
        {
            if (_source == null && Get<SoundSource>() is { } beside) (_source, _volume) = (beside, beside.Volume);
            return _source;
        }
    }

    /// <summary>
    /// For what works: it starts up, hums, and winds down. Who works already when the player comes is heard in the middle of it, each elsewhere.
    /// </summary>
    public void Run(bool runs)
    {
        if (Source is not { } source || runs == source.Loop) return;
        source.Loop = runs;
        if (!runs) return;
        if (!_hasRun && source.Clip is { } clip) source.Position = GameRandom.Range(clip.LoopStart, clip.LoopEnd);
        _hasRun = true;
        source.Play();
    }

    /// <summary>Sounds once; clips call it. Where many do the same, only the nearest is heard.</summary>
    public void Strike()
    {
        if (Source is { } source && PlaySoundLimiter.Instance.CheckPlayable(source, rest)) source.Play();
    }

    protected override void OnEnabled()
    {
        _manager = SoundManager.Instance;
        this.Listen(Settings.SfxEnabled, Apply);
        this.Listen(Settings.SfxVolume, Apply);
        this.Listen(_manager?.SfxMuteChanged, Apply);
        this.Listen(_manager?.MusicVolumeChanged, Apply);
        Apply();
        // What loops goes on when its place is seen again.
        if (Source is { Loop: true } source) source.Play();
    }

    private void Apply()
    {
        Source?.Mute = !Settings.SfxEnabled || _manager is { IsSfxMuted: true };
        Source?.Volume = _volume * Settings.SfxVolume * (_manager?.MusicVolumeFactor ?? 1);
    }
}
