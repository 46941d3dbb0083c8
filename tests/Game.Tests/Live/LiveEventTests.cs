using Engine;
using Game.Tests.Factory;

namespace Game.Tests.Live;

/// <summary>A weekend in Cactus Creek, from the first news of it to the prizes.</summary>
public sealed class LiveEventTests : IDisposable
{
    private static readonly DateTime Friday = new(2030, 5, 3, 6, 0, 0, DateTimeKind.Utc);

    private readonly string _folder = Directory.CreateTempSubdirectory("event-").FullName, _servers = Directory.CreateTempSubdirectory("servers-").FullName;

    private static WorldGameEvent Creek => WholeGame.West.GameEvent!;

    public void Dispose()
    {
        Directory.Delete(_folder, recursive: true);
        Directory.Delete(_servers, recursive: true);
    }

    [Fact]
    public void An_event_is_joined_played_and_paid_once()
    {
        using WholeGame game = Start(Friday.AddHours(3));
        Join(game);
        Assert.Equal((50, 0), (WholeGame.West.Gold, Creek.CashAcquired));
        WholeGame.West.AddGold(2e6);
        WholeGame.Main.AddGold(1e9);
        Assert.Equal((2e6, 3), (Creek.CashAcquired, Creek.CurrMileIndex));
        Go(game, Friday.AddHours(72));
        double diamonds = WholeGame.Main.Diamond;
        EventRewardsResult? result = null;
        Creek.TryRedeem((_, given) => result = given, null);
        game.Until(() => result != null);
        Assert.Equal(3, result!.milesReached.Count);
        Assert.True(WholeGame.Main.Diamond >= diamonds + 10);
    }

    /// <param name="now">The game opens at that moment.</param>
    private WholeGame Start(DateTime now)
    {
        WholeGame game = new(_folder, servers: _servers, after: (now - new DateTime(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc)).TotalSeconds);
        game.Until(static () => GameEventManager.Instance?.MainEvent != null);
        return game;
    }

    private static void Join(WholeGame game)
    {
        bool? isIn = null;
        Creek.TryJoin(success => isIn = success, null);
        game.Until(() => isIn != null);
        Assert.True(isIn);
    }

    private static void Go(WholeGame game, DateTime now) => game.Leave((now - WallClock.UtcNow).TotalSeconds);
}
