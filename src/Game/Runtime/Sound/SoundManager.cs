using Engine;
using Varrow;
using Varrow.Scripts.SoundManager;

/// <summary>Plays what is heard of the interface, and the music of the world that the player is in.</summary>
public sealed partial class SoundManager : SceneComponent
{
    public SoundSource? music;

    /// <summary>Plays all short sounds.</summary>
    public SoundSource? sfx;

    /// <summary>The sounds that others ask for by key.</summary>
    public List<Entry> audioClipEntries = [];

    /// <summary>The part of a sound that is heard before it may begin again.</summary>
    private const double Pause = 0.3;

    [RunState] private static SoundManager? _instance;

    private readonly Dictionary<SoundClip, double> _silentUntil = [];

    /// <summary>Null before the first scene has one.</summary>
    public static SoundManager? Instance => _instance.OrNull();

    /// <summary>Plays one of the game's sounds. Parts of the game that are tried out alone have none.</summary>
    public static void Play(AudioClipLocatorEnum key) => Instance?.TryPlayAudioClip(key);

    /// <summary>Null at first if the clip is not loaded yet: asking begins that.</summary>
    public SoundClip? TryGetAudioClip(AudioClipLocatorEnum key) =>
        IsSupplyReady ? audioClipEntries.Find(entry => entry.audioClipLocatorEnum == key)?.Get() : null;

    public void TryPlayAudioClip(AudioClipLocatorEnum key)
    {
        if (TryGetAudioClip(key) is { } clip) PlaySfx(clip);
    }

    /// <summary>What begins again at once stays silent: several prizes of a kind would only be louder.</summary>
    public void PlaySfx(SoundClip? clip)
    {
        if (!clip.Exists())
        {
            Log.Error("No audio clip!!!", this);
            return;
        }
        if (FrameTime.RealSeconds < _silentUntil.GetValueOrDefault(clip)) return;
        _silentUntil[clip] = FrameTime.RealSeconds + clip.Length * Pause;
        // It is nearer than the world, where most of these sounds have their place in the mixture.
        sfx?.PlayOnce(clip, 1 / MathF.Sqrt(clip.Mix));
    }

    public void PlayButtonSound() => TryPlayAudioClip(AudioClipLocatorEnum.Button);

    public void PlayCoinSound() => TryPlayAudioClip(AudioClipLocatorEnum.CollectCoin);

    public void PlayEvolveSound() => TryPlayAudioClip(AudioClipLocatorEnum.Evolve);

    public void PlayGemSound() => TryPlayAudioClip(AudioClipLocatorEnum.CollectDiamond);

    public void PlayPopupSound() => TryPlayAudioClip(AudioClipLocatorEnum.Popup);

    public void PlayPowerupSound() => TryPlayAudioClip(AudioClipLocatorEnum.PowerupSuccess);

    public void PlaySpinSound() => TryPlayAudioClip(AudioClipLocatorEnum.Spin);

    public void PlaySpinFinishSound() => TryPlayAudioClip(AudioClipLocatorEnum.SpinFinish);

    public void PlayUpgradeButtonSound() => TryPlayAudioClip(AudioClipLocatorEnum.UpgradeButton);

    public void UnloadAllAudioClips()
    {
        foreach (Entry entry in audioClipEntries) entry.Unload();
    }

    protected override void OnCreated()
    {
        if (Instance != null)
        {
            Logger.Error<SoundManager>(this, "SoundManager should be singleton");
            return;
        }
        _instance = this;
        Object.KeepAcrossScenes();
    }

    protected override void OnEnabled()
    {
        if (_instance != this) return;
        this.Listen(Settings.MusicEnabled, OnMusicEnabledChanged);
        this.Listen(Settings.SfxEnabled, OnSfxEnabledChanged);
        this.Listen(Settings.MusicVolume, ApplyMusicVolume);
        this.Listen(Settings.SfxVolume, ApplySfxVolume);
        this.Listen(Mediation.AdShown, OnAdShown);
        this.Listen(Mediation.AdDismissed, OnAdDismissed);
        this.Listen(GameplayVariables.Instance.OnActiveWorldChanged, PlayMusicOfWorld);
        OnMusicEnabledChanged();
        OnSfxEnabledChanged();
        ApplyMusicVolume();
        ApplySfxVolume();
        PlayMusicOfWorld();
    }

    protected override void OnDisabled()
    {
        if (_instance != this) return;
        UnloadAllAudioClips();
        ForgetMusic();
    }
}
