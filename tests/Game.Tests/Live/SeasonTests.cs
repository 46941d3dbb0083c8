using Brackwen.StatisticsFeature;
using Game.Tests.Factory;
using Services;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Live;

/// <summary>The season pass, as players have it.</summary>
public sealed class SeasonTests : IDisposable
{
    private const double Day = 86_400;

    private readonly string _folder = Directory.CreateTempSubdirectory("season-").FullName;

    private static NewpassMainManager Seasons => NewpassMainManager.Instance!;

    private static Newpass Season => Seasons.CurrentPass!;

    private static NewpassLevels Levels => Season.Levels;

    private static Mission2Set Goals => Season.Missions!.MissionSets[0];

    private static World Yard => WholeGame.Main;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void It_begins_on_the_players_own_day_and_goes_on_after_a_restart()
    {
        using (WholeGame game = Open())
        {
            Yard.Statistics!.Count(WorldStatistic.OrdersProcessed, 109);
            game.Frame(5);
            Assert.Null(Seasons.CurrentPass);
            Yard.Statistics.Count(WorldStatistic.OrdersProcessed);
            game.Until(static () => Seasons.CurrentPass is { IsActive: true });
            Assert.Equal((28, 11, 30), (Math.Round(Season.Timing.RemainingTime / Day), Goals.MissionDatas.Count, Levels.FixedLevelCount));

            Levels.AddXP(250, null);
            Assert.Equal((2, 50, 2), (Levels.LevelIndex, Levels.CurrentXP, Levels.UnclaimedCount));
            Assert.True(Season.Noti.HasNoti);
            Assert.True(Levels.GetLevelData(1).TryClaim(false, Yard, null));
            Assert.False(Levels.GetLevelData(1).TryClaim(false, Yard, null));
            Assert.False(Levels.GetLevelData(2).TryClaim(false, Yard, null));
            Assert.False(Levels.GetLevelData(0).TryClaim(true, Yard, null));
            WholeGame.Save();
            game.Frame();
        }
        using (WholeGame game = Open())
        {
            game.Frame(3);
            Assert.Equal(("treetops", 1, 2, 50, 1), (Season.nameID, Seasons.TotalIterations, Levels.LevelIndex, Levels.CurrentXP, Levels.UnclaimedCount));
            Assert.Equal(11, Goals.MissionDatas.Count);
            Assert.Empty(WholeGame.Errors);
        }
    }

    private WholeGame Open(double after = 0)
    {
        WholeGame game = new(Path.Combine(_folder, "game"), after: after);
        Store.Platform = new LocalStore(_folder, []);
        Store.Instance!.Initialize();
        game.Until(static () => Store.Instance!.Ready);
        return game;
    }
}
