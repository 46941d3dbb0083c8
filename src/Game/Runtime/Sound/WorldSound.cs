using Engine;
using Varrow;

/// <summary>Lets the sound beside it follow the player's settings, as the sounds of the interface do.</summary>
public sealed class WorldSound : SceneComponent
{
    private SoundSource? _source;
    private float _volume;

    protected override void OnEnabled()
    {
        if (_source == null && Get<SoundSource>() is { } beside) (_source, _volume) = (beside, beside.Volume);
        Settings.SfxEnabled.Changed += OnEnabledChanged;
        Settings.SfxVolume.Changed += OnVolumeChanged;
        Apply();
    }

    protected override void OnDisabled()
    {
        Settings.SfxEnabled.Changed -= OnEnabledChanged;
        Settings.SfxVolume.Changed -= OnVolumeChanged;
    }

    private void OnEnabledChanged(bool isEnabled) => Apply();

    private void OnVolumeChanged(float volume) => Apply();

    private void Apply()
    {
        _source?.Mute = !Settings.SfxEnabled;
        _source?.Volume = _volume * Settings.SfxVolume;
    }
}
