using KZRA.Core.CallbackLists;
using Varrow;

// The player's choices count, and whoever asks for silence or for less music for a while.
public sealed partial class SoundManager
{
    private const string AdsMuteRequester = "ads";

    private readonly HashSet<object> _musicMuters = [], _sfxMuters = [];
    private readonly Dictionary<object, float> _musicVolumeRequesters = [];

    /// <summary>Raised with the new <see cref="MusicVolume"/>.</summary>
    public CallbackList<float> MusicVolumeChanged { get; set; } = new();

    /// <summary>For sounds in the world, which have sources of their own.</summary>
    public CallbackList SfxMuteChanged { get; set; } = new();

    public bool IsSfxMuted => _sfxMuters.Count > 0;

    /// <summary>What the player has chosen, less what others ask for.</summary>
    public float MusicVolume => Settings.MusicVolume * MusicVolumeFactor;

    /// <summary>What the requests leave of the music, 0 to 1.</summary>
    public float MusicVolumeFactor => _musicVolumeRequesters.Count == 0 ? 1 : MathF.Min(1, _musicVolumeRequesters.Values.Min());

    /// <summary>Silent until everyone who asked for it has released it.</summary>
    public void RequestMusicMute(object muter)
    {
        _musicMuters.Add(muter);
        ApplyMutes();
    }

    public void ReleaseMusicMute(object muter)
    {
        _musicMuters.Remove(muter);
        ApplyMutes();
    }

    /// <inheritdoc cref="RequestMusicMute"/>
    public void RequestSfxMute(object muter)
    {
        _sfxMuters.Add(muter);
        ApplyMutes();
    }

    public void ReleaseSfxMute(object muter)
    {
        _sfxMuters.Remove(muter);
        ApplyMutes();
    }

    /// <param name="value">0 to 1; the lowest of all requests holds. 1 asks for nothing.</param>
    public void RequestMusicVolume(object requester, float value)
    {
        if (value == 1) _musicVolumeRequesters.Remove(requester);
        else _musicVolumeRequesters[requester] = value;
        ApplyMusicVolume();
    }

    public void ReleaseMusicVolume(object requester)
    {
        if (_musicVolumeRequesters.Remove(requester)) ApplyMusicVolume();
    }

    private void OnMusicEnabledChanged()
    {
        if (Settings.MusicEnabled) ReleaseMusicMute(Settings.MusicEnabled);
        else RequestMusicMute(Settings.MusicEnabled);
    }

    private void OnSfxEnabledChanged()
    {
        if (Settings.SfxEnabled) ReleaseSfxMute(Settings.SfxEnabled);
        else RequestSfxMute(Settings.SfxEnabled);
    }

    private void ApplySfxVolume() => sfx?.Volume = Settings.SfxVolume;

    private void OnAdShown(Mediation.AdType type)
    {
        RequestMusicMute(AdsMuteRequester);
        RequestSfxMute(AdsMuteRequester);
    }

    private void OnAdDismissed(Mediation.AdType type)
    {
        ReleaseMusicMute(AdsMuteRequester);
        ReleaseSfxMute(AdsMuteRequester);
    }

    private void ApplyMutes()
    {
        music?.Mute = _musicMuters.Count > 0;
        sfx?.Mute = IsSfxMuted;
        SfxMuteChanged.Invoke();
    }

    private void ApplyMusicVolume()
    {
        music?.Volume = MusicVolume;
        MusicVolumeChanged.Invoke(MusicVolume);
    }
}
