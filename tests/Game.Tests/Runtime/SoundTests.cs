using Engine;
using Game.Tests.Library;
using KZRA.Supports.AssetSupply;
using Varrow;
using Varrow.Scripts.SoundManager;

namespace Game.Tests.Runtime;

public sealed class SoundTests : IDisposable
{
    private readonly OpenScene _scene = new("""<Use template="@game/sounds"/><Use template="@ui/parts#button" id="button"/>""");

    private static SoundManager Sounds => SoundManager.Instance!;

    private static (bool Muted, float Volume) Music => (Sounds.music!.Mute, MathF.Round(Sounds.music.Volume, 3));

    public void Dispose() => _scene.Dispose();

    [Fact]
    public void Every_key_has_a_sound_once_the_assets_are_there()
    {
        Assert.Null(Sounds.TryGetAudioClip(AudioClipLocatorEnum.Button));
        BringSupplies();
        foreach (AudioClipLocatorEnum key in Enum.GetValues<AudioClipLocatorEnum>().Except([AudioClipLocatorEnum.None, AudioClipLocatorEnum.Background]))
        {
            Sounds.TryGetAudioClip(key);
            _scene.Wait(0.02);
            Assert.True(Sounds.TryGetAudioClip(key) != null, key.ToString());
        }
        Assert.Null(Sounds.TryGetAudioClip(AudioClipLocatorEnum.None));
    }

    [Fact]
    public void A_click_is_heard()
    {
        BringSupplies();
        Assert.False(Sounds.sfx!.IsPlaying);
        _scene.Click("button");
        Assert.True(Sounds.sfx.IsPlaying);
        _scene.Wait(1);
        Assert.False(Sounds.sfx.IsPlaying);
    }

    [Fact]
    public void Five_diamonds_that_come_together_are_no_louder_than_one()
    {
        BringSupplies();
        Assert.Equal(PeakOf(1), PeakOf(5));

        float PeakOf(int diamonds)
        {
            SoundMixer mixer = Engine.Sounds.Mixer = new();
            for (int i = 0; i < diamonds; i++) Sounds.PlayGemSound();
            float[] heard = new float[SoundRecording.Rate];
            while (heard.Max() == 0) mixer.Fill(heard);
            _scene.Wait(1);
            return heard.Max();
        }
    }

    [Fact]
    public void Popups_lower_the_music_but_not_what_the_player_has_chosen()
    {
        List<float> told = [];
        Sounds.MusicVolumeChanged += told.Add;
        Settings.MusicVolume.Value = 0.5f;
        Sounds.RequestMusicVolume("first", 0.2f);
        Sounds.RequestMusicVolume("second", 0.2f);
        Sounds.ReleaseMusicVolume("first");
        Assert.Equal((false, 0.1f), Music);
        Assert.Equal(0.5f, Preferences.GetFloat("__music_volume__"));
        Settings.MusicVolume.Value = 1;
        Sounds.RequestMusicVolume("second", 1);
        Assert.Equal((false, 1f), Music);
        Assert.Equal([0.5f, 0.1f, 0.1f, 0.1f, 0.2f, 1], told);
    }

    [Fact]
    public void Silence_lasts_until_everyone_has_released_it()
    {
        Settings.MusicEnabled.Value = false;
        Sounds.RequestMusicMute("video");
        Sounds.ReleaseMusicMute("video");
        Assert.True(Music.Muted);
        Settings.MusicEnabled.Value = true;
        Assert.False(Music.Muted);
        Settings.SfxEnabled.Value = false;
        Settings.SfxVolume.Value = 0.3f;
        Assert.Equal((true, 0.3f, false), (Sounds.sfx!.Mute, Sounds.sfx.Volume, Music.Muted));

        // As after a restart: the choices hold from the first moment.
        Sounds.Object.DestroyNow();
        SceneObject again = Assets.Load<SceneObject>("game/sounds")!.Clone();
        Assert.Same(again, Sounds.Object);
        Assert.Equal((true, 0.3f), (Sounds.sfx.Mute, Sounds.sfx.Volume));
    }

    [Fact]
    public void Axes_shake_the_device_as_one()
    {
        for (int i = 0; i < 3; i++) Vibrator.ChopTree();
        Assert.Equal(1, Device.Vibrations);
        Settings.VibrateEnabled.Value = false;
        Vibrator.Tap();
        Vibrator.Select();
        Assert.Equal(2, Device.Vibrations);
    }

    private void BringSupplies()
    {
        AssetSupplySystem system = AssetSupplyProjectSettings.Instance.System;
        system.Initialize();
        foreach (SupplyBundle bundle in system.AllBundles) bundle.Activate();
        _scene.Wait(0.05);
    }
}
