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
