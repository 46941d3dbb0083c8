using Brackwen.StatisticsFeature;

namespace Game.Tests.Content;

public class StatisticsTests
{
    [Fact]
    public void What_was_counted_lasts_and_sums_follow()
    {
        string folder = TestFolder.New();
        using (ContentRun run = new("<WorldStatistics id=\"counts\"/>", folder))
        {
            WorldStatistics counts = run.Get<WorldStatistics>();
            List<string> told = [];
            counts.ValueChanged += (category, value) => told.Add($"{counts.CategoryNames[category]} {value}");
            counts.OnChestOpened(ChestType.Golden);
            counts.OnChestOpened(ChestType.Workshop);
            counts.OnSpendDiamond(2.5);
            counts.OnVideoWatched();
            Assert.Equal(
                ["PremiumChestsOpened 1", "MissionChestsOpened 1", "TotalChestsOpened 1", "WorkshopChestOpened 1", "DiamondSpent 2.5",
                    "VideosWatched 1"], told);
            run.Save();
        }
        using (ContentRun run = new("<WorldStatistics id=\"counts\"/>", folder))
        {
            WorldStatistics counts = run.Get<WorldStatistics>();
            Assert.Equal((1, 2.5, 0), (counts.TotalChestOpened, counts.TotalDiamondSpent, counts[WorldStatistic.VideosWatched]));
        }
    }
}
