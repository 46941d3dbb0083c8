using Engine;
using OstrelExtra.Composition;

namespace Game.Tests.Factory;

public class YardSoundTests
{
    [Fact]
    public void Vehicles_are_heard_while_they_drive_and_boosts_make_the_music_livelier()
    {
        using WholeGame game = new(earns: true);
        game.Until(static () => Scenes.FindComponents<SoundSource>().Any(static source => source is { Clip.Name: "Truck", IsPlaying: true }));

        VariableBoolCSO speed = Assets.Load<VariableBoolCSO>("game/yard/managers/boosts#speed-plays").Asset!;
        MusicPlayer music = new SceneObject("music").Add<MusicPlayer>();
        SoundManager.Instance!.music = music;
        speed.SetCurrentValue(true);
        Assert.True(music.IsBusy);
        speed.SetCurrentValue(false);
        Assert.False(music.IsBusy);
    }
}
