using Game.Tests.Factory;
using OstrelExtra;

namespace Game.Tests.Screens;

public class RewardDisplayTests
{
    [Fact]
    public void Bundles_wait_for_one_another_and_end_together()
    {
        using WholeGame game = new(earns: true);
        RewardDisplayUI display = SingletonMono<RewardDisplayUI>.Current!;
        List<string> ended = [];
        display.Enqueue(new([Given(3), Given(5)], "first"), () => ended.Add("first"));
        display.Enqueue(new([]), () => ended.Add("second"));
        display.ShowNextReward();
        Assert.Equal(("first", true), (display.BundleName, display.IsOneByOne));
        for (int i = 0; i < 2; i++)
        {
            game.Until(() => display.CanGoOn);
            display.ShowNextReward();
        }
        Assert.Equal((true, 8), (display.IsSummary, Assert.Single(display.summary.summaryContent.Children).Object.Get<ChestRewardView>()!.Data!.reward.Amount));
        display.OnTakeClicked();
        Assert.Equal((true, 0), (display.IsSummary, ended.Count));
        display.OnTakeClicked();
        Assert.Equal((false, "first second"), (display.IsOpening, string.Join(" ", ended)));
    }

    private static GivenRewardData Given(double diamonds) => new(new() { Type = RewardType.Diamond, Amount = diamonds, BlueprintPieceIndex = -1 });
}
