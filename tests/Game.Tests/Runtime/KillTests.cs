using System.Diagnostics;

namespace Game.Tests.Runtime;

/// <summary>Nobody warns a game of its end: the battery is empty, the system wants the memory.</summary>
public class KillTests
{
    [Fact]
    public void Killed_fifty_times_while_saving_the_game_goes_on_from_a_whole_state()
    {
        const int Games = 10, Kills = 5;
        Parallel.For(0, Games, new ParallelOptions { MaxDegreeOfParallelism = 5 }, static _ =>
        {
            string folder = Directory.CreateTempSubdirectory("killed-").FullName;
            int safe = 0;
            for (int i = 0; i < Kills; i++) safe = PlayAndKill(folder, safe, Random.Shared.Next(1, 20));
            PlayAndKill(folder, safe, 0);
            Directory.Delete(folder, recursive: true);
        });
    }

    /// <summary>Lets a program save a few states after another and kills it at some moment of the next.</summary>
    /// <returns>The last state that it called safe.</returns>
    private static int PlayAndKill(string folder, int safe, int states)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Saver.dll");
        ProcessStartInfo start = new("dotnet", [program, folder]) { RedirectStandardOutput = true };
        using Process game = Process.Start(start)!;
        try
        {
            int found = int.Parse(game.StandardOutput.ReadLine()!);
            Assert.True(found >= safe, $"State {safe} was safe, but {found} was found.");
            for (int i = 0; i < states; i++) safe = int.Parse(game.StandardOutput.ReadLine()!);
            Thread.Sleep(Random.Shared.Next(10));
        }
        finally
        {
            game.Kill();
        }
        foreach (string line in game.StandardOutput.ReadToEnd().Split('\n'))
            if (int.TryParse(line, out int state)) safe = Math.Max(safe, state);
        game.WaitForExit();
        return safe;
    }
}
