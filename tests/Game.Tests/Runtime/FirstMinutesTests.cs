using Engine;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Runtime;

public sealed class FirstMinutesTests : IDisposable
{
    private readonly PlayerRun _player = new();

    private static World World => GameplayVariables.Instance.GetActiveWorld()!;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_new_player_earns_improves_leaves_and_comes_back()
    {
        DateTime now = new(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc);
        _player.Start(now);
        _player.Play(12);
        Assert.InRange(World.Gold, 20, 30);
        Assert.True(SoundManager.Instance!.music!.IsPlaying);
        Assert.False(SoundManager.Instance.sfx!.IsPlaying);
        _player.Press(Scenes.FindComponent<FactoryOffice>()!, "improve");
        _player.Press(Scenes.FindComponent<FactoryOfficeSheet>()!, "buy");
        Upgradable saws = Assets.Find<Upgradable>("saws")!;
        Assert.Equal(2, saws.CurrentLevel);
        double gold = World.Gold, rate = World.Parameters!.ProcessEarning.Value;
        Assert.True(rate > 2);
        _player.Run!.Pause();

        _player.Start(now.AddHours(1));
        Assert.Equal(2, Assets.Find<Upgradable>("saws")!.CurrentLevel);
        OfflinePopup? away = null;
        _player.Until(() => (away = OfflinePopupController.Instance?.Container?.Current as OfflinePopup) != null);
        _player.Play(1);
        double before = World.Gold;
        Assert.InRange(before, gold, gold + 10 * rate);
        _player.Press(away!, "take");
        _player.Play(1);
        Assert.InRange(World.Gold - before, 3500 * rate * 0.5, 3700 * rate * 0.5 + 10 * rate);
        Assert.DoesNotContain(Log.Lines, line => line.Level == LogLevel.Error);
    }
}
