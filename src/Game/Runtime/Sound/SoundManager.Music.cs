using Engine;
using KZRA.Supports.AssetSupply;
using Varrow.Idle;

public sealed partial class SoundManager
{
    private SimpleSupplyHandler<SoundClip>? _musicSupplyHelper;

    private static bool IsSupplyReady => AssetSupplyProjectSettings.Instance.System.IsInitialized;

    public void PlayMusic(SoundClip? clip)
    {
        if (!clip.Exists())
        {
            Log.Warning("No audio clip!!!", this);
            return;
        }
        // It has not ended when the player comes back to the same world.
        if (music == null || (music.IsPlaying && music.Clip == clip)) return;
        (music.Clip, music.Loop) = (clip, true);
        music.Play();
    }

    private void PlayMusicOfWorld()
    {
        ForgetMusic();
        if (!IsSupplyReady) return;
        if (World.Shown?.AssetManager?.BackgroundMusicSupply is { } supply)
            _musicSupplyHelper = SimpleSupplyHandler<SoundClip>.SupplyNow(supply, PlayMusic);
    }

    private void ForgetMusic()
    {
        _musicSupplyHelper?.Dispose();
        _musicSupplyHelper = null;
    }
}
