using Engine;
using OstrelExtra.Composition;
using Varrow;

namespace Game.Tests.Factory;

public class YardSoundTests
{
    [Fact]
    public void Vehicles_sheets_and_boosts_are_heard_and_boosts_make_the_music_livelier()
    {
        using WholeGame game = new(earns: true);
        game.Until(static () => Scenes.FindComponents<SoundSource>().Any(static source => source is { Clip.Name: "Truck", IsPlaying: true }));

        SoundSource effects = SoundManager.Instance!.sfx!;
        AssertHeard(static () => SheetController.Instance!.Show(WholeGame.Machine("square-deal").DisplayModule.DisplayUI.MachineSheetData));

        VariableBoolCSO speed = Assets.Load<VariableBoolCSO>("game/yard/managers/boosts#speed-plays")!;
        MusicPlayer music = new SceneObject("music").Add<MusicPlayer>();
        SoundManager.Instance.music = music;
        AssertHeard(() => speed.SetCurrentValue(true));
        Assert.True(music.IsBusy);
        speed.SetCurrentValue(false);
        Assert.False(music.IsBusy);

        void AssertHeard(Action act)
        {
            game.Until(() => !effects.IsPlaying);
            act();
            Assert.True(effects.IsPlaying);
        }
    }

    [Fact]
    public void Work_is_heard_unless_the_player_wants_silence()
    {
        using WholeGame game = new(earns: true);
        SoundSource[] machines = [];
        game.Until(() => (machines = [.. Scenes.FindComponents<SoundSource>()
            .Where(static sound => sound is { Loop: true, Clip.Name: "PeelingGen1", IsPlaying: true })]).Length > 0);
        Assert.False(machines[0].Mute);
        Settings.SfxEnabled.Value = false;
        Assert.True(machines[0].Mute);
        game.Until(static () => Scenes.FindComponents<SoundSource>().Any(static sound => sound is { Clip.Name: "ChopTree", IsPlaying: true }));
        Assert.Empty(WholeGame.Errors);
    }
}
