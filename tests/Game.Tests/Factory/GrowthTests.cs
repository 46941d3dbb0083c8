using Engine;
using Game.Tests.Runtime;
using OstrelExtra;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Factory;

public sealed class GrowthTests : IDisposable
{
    private readonly PlayerRun _player = new();

    public GrowthTests() => _player.Start(new(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc));

    public void Dispose() => _player.Dispose();

    private static int CountOf(ComesWithUpgrades group) => group.Transform.Children.Count(static child => child.Object.Active);

    [Fact]
    public void What_the_player_buys_is_seen_at_once()
    {
        List<ComesWithUpgrades> groups = Scenes.FindComponents<ComesWithUpgrades>();
        ComesWithUpgrades crew = groups.Single(static group => group.human), stock = groups.Single(static group => !group.human);
        StateAnimator worker = crew.Object.GetInChildren<StateAnimator>()!;
        TweenSpeedup forklift = Scenes.FindComponent<TweenSpeedup>()!;
        Assert.Equal((crew.atFirst, 0, 1f, 1f), (CountOf(crew), CountOf(stock), worker.Speed, forklift.TimeScale));

        FXController.Current!.ClearAll();
        crew.upgradable.Upgrade();
        Assert.Equal((crew.atFirst + 1, 1), (CountOf(crew), FXController.Current.LiveFXs.Count));
        stock.upgradable.SetLevel(9);
        Assets.Find<Upgradable>("saws")!.SetLevel(11);
        Assert.Equal((2, 1.3f, 1.3f), (CountOf(stock), worker.Speed, forklift.TimeScale));
        Assert.True(FXController.Current.LiveFXs.Count > 1);
    }

    [Fact]
    public void Money_rises_from_the_machines_and_flies_from_the_trucks()
    {
        _player.Until(static () => FXController.Current!.LiveFXs.Any(static effect => effect.GetInChildren<WorldLabel>()?.Text == "+30"));
        _player.Until(static () => CommonUI.Current!.flyingParent!.Children.Count(static coin => coin.Object.Active) == 6);
    }

    [Fact]
    public void Whoever_wants_no_sounds_hears_none_of_the_yard_either()
    {
        SoundSource saw = Scenes.FindComponents<WorldSound>().Select(static sound => sound.Get<SoundSource>()!).First(static source => source.Loop);
        Assert.Equal((true, false), (saw.IsPlaying, saw.Mute));
        Settings.SfxVolume.Value = 0.5f;
        Assert.Equal(0.5f, saw.Volume);
        Settings.SfxEnabled.Value = false;
        Assert.True(saw.Mute);
    }
}
