using Engine;
using OstrelExtra.Composition;
using Varrow;

namespace Game.Tests.Factory;

public class YardSoundTests
{
    [Fact]
    public void Axes_vehicles_and_machines_are_heard_at_work()
    {
        using WholeGame game = new(earns: true);
        HashSet<string> heard = [];
        game.Until(() =>
        {
            heard.UnionWith(Scenes.FindComponents<SoundSource>().Where(static source => source.IsPlaying).Select(static source => source.Clip?.Name ?? ""));
            return heard.Contains("ChopTree") && heard.Contains("Truck") && heard.Contains("PeelingGen1");
        });
        SoundSource machine = Scenes.FindComponents<SoundSource>().First(static source => source.Clip?.Name == "PeelingGen1");
        Assert.False(machine.Mute);
        Settings.SfxEnabled.Value = false;
        Assert.True(machine.Mute);
        Assert.Empty(WholeGame.Errors);
    }

    [Fact]
    public void Boosts_make_the_music_livelier()
    {
        using WholeGame game = new();
        VariableBoolCSO speed = Assets.Load<VariableBoolCSO>("game/yard/managers/boosts#speed-plays").Asset!;
        MusicPlayer music = new SceneObject("music").Add<MusicPlayer>();
        SoundManager.Instance!.music = music;
        speed.SetCurrentValue(true);
        Assert.True(music.IsBusy);
        speed.SetCurrentValue(false);
        Assert.False(music.IsBusy);
    }
}
