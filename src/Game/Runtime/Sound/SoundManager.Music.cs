using Engine;

public sealed partial class SoundManager
{
    public SoundSource? music;

    private static SoundManager? _instance;

    private readonly Dictionary<object, float> _musicVolumeRequesters = [];

    static SoundManager() => RunReset.Register(() => _instance = null);

    /// <summary>Null before the first scene has one.</summary>
    public static SoundManager? Instance => _instance.OrNull();

    /// <summary>What the requests leave of the music, 0 to 1.</summary>
    public float MusicVolumeFactor => _musicVolumeRequesters.Count == 0 ? 1 : MathF.Min(1, _musicVolumeRequesters.Values.Min());

    /// <param name="value">0 to 1; the lowest of all requests holds.</param>
    public void RequestMusicVolume(object requester, float value)
    {
        _musicVolumeRequesters[requester] = value;
        ApplyMusicVolume();
    }

    public void ReleaseMusicVolume(object requester)
    {
        if (_musicVolumeRequesters.Remove(requester)) ApplyMusicVolume();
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

    private void ApplyMusicVolume() => music?.Volume = MusicVolumeFactor;
}
