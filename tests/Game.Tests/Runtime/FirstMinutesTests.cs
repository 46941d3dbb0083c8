using Brackwen.PrestigeFeature;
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
        Assert.InRange(World.Gold, 100, 150);
        Assert.True(SoundManager.Instance!.music!.IsPlaying);
        Assert.False(SoundManager.Instance.sfx!.IsPlaying);
        _player.Press(Scenes.FindComponent<SettingsButton>()!, "improve");
        _player.Press(Scenes.FindComponent<FactoryOfficeSheet>()!, "buy");
        Upgradable saws = Assets.Find<Upgradable>("saws")!;
        Assert.Equal(2, saws.CurrentLevel);
        double gold = World.Gold, rate = World.Parameters!.ProcessEarning.Value;
        Assert.True(rate > 10);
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
        Assert.InRange(World.Gold - before, 3500 * rate * World.offlineFactor, 3700 * rate * World.offlineFactor + 10 * rate);
        Assert.DoesNotContain(Log.Lines, line => line.Level == LogLevel.Error);
    }

    /// <summary>Buys a level twice a second at most, saves for no more than ten seconds, and keeps what the next factory costs.</summary>
    [Fact]
    public void The_next_factory_is_built_after_about_ten_minutes_without_long_waits()
    {
        _player.Start(new(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc));
        Upgradable[] all = [Assets.Find<Upgradable>("saws")!, Assets.Find<Upgradable>("planks")!, Assets.Find<Upgradable>("crew")!];
        Prestige next = World.NextPrestigeInfo!;
        double price = next.GetCost(Currency.Gold), seconds = 0, bought = 0, longest = 0, last = 0;
        for (; World.Gold < price && seconds < 1200; seconds += 0.5)
        {
            _player.Play(0.5);
            double rate = World.Parameters!.ProcessEarning.Value, missing = price - World.Gold;
            Upgradable? best = all.Where(one => one.Price < World.Gold + 10 * rate).MaxBy(one => (Gain(one) - 1) / one.Price);
            if (best == null || best.Price > World.Gold || best.Price > 0.3 * missing) continue;
            World.SpendGold(best.Upgrade());
            bought++;
            (longest, last) = (Math.Max(longest, seconds - last), seconds);
        }
        Assert.InRange(seconds / 60, 7, 10);
        Assert.InRange(bought, 60, 120);
        Assert.InRange(longest, 3, 20);

        int people = all[2].CurrentLevel;
        next.SpendToPrestige();
        _player.Until(() => WorldTransitionPopupController.Instance is { Container.Current: PrestigeReachedPopup });
        _player.Play(1);
        _player.Press(WorldTransitionPopupController.Instance!.Container!.Current!, "take");
        Assert.Equal((1, 1, people), (World.PrestigeIndex, all[0].CurrentLevel, all[2].CurrentLevel));
        Assert.True(next.IsRewarded);
        Assert.DoesNotContain(Log.Lines, line => line.Level == LogLevel.Error);
    }

    /// <summary>By how much the next level multiplies what the factory earns.</summary>
    private static double Gain(Upgradable upgradable)
    {
        int level = upgradable.CurrentLevel + 1;
        return upgradable.GetValue(level) / upgradable.Value * (upgradable.MicroBoosts.GetBoost(level)?.multiplier ?? 1);
    }
}
