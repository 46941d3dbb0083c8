using System.Diagnostics;
using Services;

namespace Game.Tests.Live;

[Trait("Time", "long")]
public sealed class PublisherKillTests
{
    [Fact]
    public void Nothing_gets_lost_though_the_publisher_fails_and_the_game_is_killed()
    {
        string folder = TestFolder.New(), game = Path.Combine(folder, "game");
        PublisherServer server = new(folder);
        using (PublisherPort port = new(server))
        {
            port.Open();
            port.Mood = Mood.Broken;
            Tell(game, port, 0, 100, KillAfterTwoBatches);
            // He has what comes, but the game doesn't know.
            port.Mood = Mood.Silent;
            Tell(game, port, 100, 100, KillAfterTwoBatches);
            port.Mood = Mood.Well;
            Tell(game, port, 200, 50, last =>
            {
                Wait(() => port.Batches > 0);
                port.Dispose();
                Thread.Sleep(100);
                port.Open();
                Assert.Equal("sent", last.StandardOutput.ReadLine());
            });

            void KillAfterTwoBatches(Process _) => Wait(() => port.Batches > 1);
        }
        int[] numbers = [.. server.Events.Values.Where(static told => told.TryGetProperty("number", out _))
            .Select(static told => told.GetProperty("number").GetInt32())];
        Assert.Equal(Enumerable.Range(0, 250), numbers.Order());
        Assert.Single(server.Events.Values, static told => told.GetProperty("event_name").GetString() == "install");
    }

    private static void Wait(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(condition, 20_000));

    /// <summary>Lets the game tell of so many events.</summary>
    /// <param name="watch">After that it is killed.</param>
    private static void Tell(string folder, PublisherPort port, int first, int count, Action<Process> watch)
    {
        port.Batches = 0;
        using Process game = SavingProgram.Start(folder, port.Address, $"{first}", $"{count}");
        try
        {
            Assert.Equal("kept", game.StandardOutput.ReadLine());
            watch(game);
        }
        finally
        {
            game.Kill();
            game.WaitForExit();
        }
    }
}
