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
}
