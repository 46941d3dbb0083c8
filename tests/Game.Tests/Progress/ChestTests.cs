using Game.Tests.Factory;
using OstrelExtra.Composition;

namespace Game.Tests.Progress;

/// <summary>Chests in the yard as the player watches them.</summary>
public sealed class ChestTests : IDisposable
{
    private const int Draws = 1000;

    private readonly string _folder = Directory.CreateTempSubdirectory("chests-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Each_chest_waits_for_the_player_and_gives_once()
    {
        using (WholeGame game = new(_folder, earns: true))
        {
            List<ChestOpenResult> opened = [];
            Golden.AddChest(3);
            Golden.QueueOpenChest(3, opened.Add);
            Watch(game);
            Assert.Equal((2, 2), (opened.Count, Golden.OpenedCount));
            Assert.All(opened[0].rewards.rewards, static reward => Assert.True(reward.IsGiven));
            Assert.True(ChestOpenScreen.Current!.IsAnimating);
            WholeGame.Save();
        }
        // The third had not opened when the window was closed; nobody needs to ask for it again.
        using (WholeGame game = new(_folder, earns: true))
        {
            game.Until(static () => ChestOpenScreen.Current!.IsAnimating);
            Assert.Equal((3, 0), (Golden.OpenedCount, Golden.QueuedOpenCount));
            Watch(game);
            game.Frame();
            Assert.False(ChestOpenScreen.Current!.IsAnimating);
        }
    }

    [Fact]
    public void Three_videos_of_the_boosts_bring_a_toolbox_a_day()
    {
        using (WholeGame game = new(_folder, earns: true))
        {
            for (int i = 0; i < 3; i++)
            {
                Sponsors.ClaimChest();
                Assert.Equal(0, Sponsors.Chest.AddedCount);
                Sponsors.CountVideo();
            }
            Sponsors.ClaimChest();
            Sponsors.CountVideo();
            Assert.Equal((1, 0), (Sponsors.Chest.AddedCount, Sponsors.WatchedRVCount.Value));
            WholeGame.Save();
        }
        using (WholeGame game = new(_folder, after: 24 * 3600, earns: true))
        {
            Sponsors.CountVideo();
            Assert.Equal(1, Sponsors.WatchedRVCount.Value);
        }
    }

    /// <summary>Cards, and kinds of trees that they are for.</summary>
    [Theory]
    [InlineData(ChestType.RareTree, 2, 4, 1, 2)]
    [InlineData(ChestType.PremiumTree, 4, 5, 2, 3)]
    public void Seeds_are_for_a_few_kinds_of_trees(ChestType type, int fewest, int most, int fewestKinds, int mostKinds)
    {
        using WholeGame game = new(earns: true);
        ChestCSO seeds = WholeGame.Main.RewardManager!.GetNewChest(type)!;
        for (int i = 0; i < 1000; i++)
        {
            IReadOnlyList<ChestReward> found = seeds.RewardGenerator.GenerateMainRewards(seeds).rewards;
            Assert.InRange(found.Sum(static reward => reward.reward.amount), fewest, most);
            Assert.InRange(found.Count, fewestKinds, mostKinds);
        }
    }

    /// <summary>The least and the most rewards with cards, and cards in all of them.</summary>
    [Theory]
    [InlineData(ChestType.Free, 1, 2, 2, 3)]
    [InlineData(ChestType.Golden, 3, 3, 9, 12)]
    [InlineData(ChestType.Biz, 1, 2, 2, 4)]
    [InlineData(ChestType.Workshop, 1, 2, 2, 4)]
    [InlineData(ChestType.Legendary, 1, 1, 1, 1)]
    [InlineData(ChestType.Newpass, 2, 2, 6, 6)]
    [InlineData(ChestType.Blueprint, 3, 3, 6, 6)]
    [InlineData(ChestType.RareTree, 1, 2, 2, 4)]
    [InlineData(ChestType.PremiumTree, 2, 3, 4, 5)]
    public void A_chest_holds_what_it_promises(ChestType type, int fewest, int most, int leastCards, int mostCards)
    {
        using WholeGame game = new(earns: true);
        // Everybody works here by now.
        WholeGame.Main.SetPrestigeIndex(8);
        foreach (Supervisor supervisor in WholeGame.Main.SupervisorManager!.AllSupervisors) supervisor.GrowthModule!.Unlockable.SetUnlocked(true);
        ChestCSO chest = WholeGame.Main.RewardManager!.GetNewChest(type)!;
        for (int i = 0; i < Draws; i++)
        {
            IReadOnlyList<ChestReward> rewards = chest.RewardGenerator.GenerateRewards(chest).rewards;
            List<RewardValue> cards = [.. rewards.Select(static reward => reward.reward).Where(static reward => reward.Type is not (RewardType.Cash or RewardType.Diamond or RewardType.BizPoint))];
            Assert.InRange(cards.Count, fewest, most);
            Assert.InRange(cards.Sum(static reward => reward.Amount), leastCards, mostCards);
            Assert.InRange(rewards.Count, cards.Count, Math.Max(3, cards.Count));
            Assert.All(rewards, static reward => Assert.True(reward.reward.Amount >= 1 && reward.reward.Amount % 1 == 0));
        }
    }

    private static ChestCSO Golden => WholeGame.Main.RewardManager!.GetNewChest(ChestType.Golden)!;

    private static ChestRVCSO Sponsors => WholeGame.Main.RewardManager!.GetNewChest(ChestType.RvFakeGolden)!.GetChild<ChestRVCSO>()!;

    /// <summary>Taps through one chest to its end.</summary>
    private static void Watch(WholeGame game)
    {
        ChestOpenScreen screen = ChestOpenScreen.Current!;
        ChestOpenResult? shown = screen.CurrentResult;
        while (screen.IsAnimating && screen.CurrentResult == shown)
        {
            screen.OnTapPressed();
            screen.OnTakePressed();
            game.Frame();
        }
    }
}
