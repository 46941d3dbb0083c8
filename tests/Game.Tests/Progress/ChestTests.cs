using Game.Tests.Factory;

namespace Game.Tests.Progress;

/// <summary>Chests in the yard as the player watches them.</summary>
public sealed class ChestTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("chests-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Each_chest_waits_for_the_player_and_gives_once()
    {
        using (WholeGame game = new(_folder, scene: "yard"))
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
        using (WholeGame game = new(_folder, scene: "yard"))
        {
            game.Until(static () => ChestOpenScreen.Current!.IsAnimating);
            Assert.Equal((3, 0), (Golden.OpenedCount, Golden.QueuedOpenCount));
            Watch(game);
            game.Frame();
            Assert.False(ChestOpenScreen.Current!.IsAnimating);
        }
    }

    /// <summary>Cards, and kinds of trees that they are for.</summary>
    [Theory]
    [InlineData(ChestType.RareTree, 2, 4, 1, 2)]
    [InlineData(ChestType.PremiumTree, 4, 5, 2, 3)]
    public void Seeds_are_for_a_few_kinds_of_trees(ChestType type, int fewest, int most, int fewestKinds, int mostKinds)
    {
        using WholeGame game = new(scene: "yard");
        ChestCSO seeds = WholeGame.Main.RewardManager!.GetNewChest(type)!;
        for (int i = 0; i < 1000; i++)
        {
            IReadOnlyList<ChestReward> found = seeds.RewardGenerator.GenerateMainRewards(seeds).rewards;
            Assert.InRange(found.Sum(static reward => reward.reward.amount), fewest, most);
            Assert.InRange(found.Count, fewestKinds, mostKinds);
        }
    }

    private static ChestCSO Golden => WholeGame.Main.RewardManager!.GetNewChest(ChestType.Golden)!;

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
