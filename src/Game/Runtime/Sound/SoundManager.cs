using Engine;
using Varrow.Scripts.SoundManager;

/// <summary>Plays what is heard by the interface, and the music of the world.</summary>
public sealed partial class SoundManager : SceneComponent
{
    /// <summary>Null at first if the clip is not loaded yet: asking begins that.</summary>
    [DeclaredOnly]
    public SoundClip? TryGetAudioClip(AudioClipLocatorEnum key) => null;

    [DeclaredOnly]
    public void TryPlayAudioClip(AudioClipLocatorEnum key) { }

    [DeclaredOnly]
    public void PlaySfx(SoundClip? clip) { }

    [DeclaredOnly]
    public void PlayButtonSound() { }

    [DeclaredOnly]
    public void PlayCoinSound() { }

    [DeclaredOnly]
    public void PlayEvolveSound() { }

    [DeclaredOnly]
    public void PlayGemSound() { }

    [DeclaredOnly]
    public void PlayPopupSound() { }

    [DeclaredOnly]
    public void PlayPowerupSound() { }

    [DeclaredOnly]
    public void PlaySpinSound() { }

    [DeclaredOnly]
    public void PlaySpinFinishSound() { }

    [DeclaredOnly]
    public void PlayUpgradeButtonSound() { }

    /// <summary>Silent until everyone who asked for it has released it.</summary>
    [DeclaredOnly]
    public void RequestMusicMute(object muter) { }

    [DeclaredOnly]
    public void ReleaseMusicMute(object muter) { }

    [DeclaredOnly]
    public void RequestSfxMute(object muter) { }

    [DeclaredOnly]
    public void ReleaseSfxMute(object muter) { }
}
