using Engine;
using Varrow.Scripts.SoundManager;

/// <summary>Plays what is heard by the interface, and the music of the world.</summary>
[DeclaredOnly]
public sealed class SoundManager : SceneComponent
{
    /// <summary>Null before the first scene has one.</summary>
    public static SoundManager? Instance => null;

    /// <summary>Null at first if the clip is not loaded yet: asking begins that.</summary>
    public SoundClip? TryGetAudioClip(AudioClipLocatorEnum key) => null;

    public void TryPlayAudioClip(AudioClipLocatorEnum key) { }

    public void PlaySfx(SoundClip? clip) { }

    public void PlayButtonSound() { }

    public void PlayCoinSound() { }

    public void PlayEvolveSound() { }

    public void PlayGemSound() { }

    public void PlayPopupSound() { }

    public void PlayPowerupSound() { }

    public void PlaySpinSound() { }

    public void PlaySpinFinishSound() { }

    public void PlayUpgradeButtonSound() { }

    /// <summary>Silent until everyone who asked for it has released it.</summary>
    public void RequestMusicMute(object muter) { }

    public void ReleaseMusicMute(object muter) { }

    public void RequestSfxMute(object muter) { }

    public void ReleaseSfxMute(object muter) { }

    /// <param name="value">0 to 1; the lowest of all requests holds.</param>
    public void RequestMusicVolume(object requester, float value) { }

    public void ReleaseMusicVolume(object requester) { }
}
