using System.Diagnostics;
using Brackwen.MachineFeatureV2;
using Engine;
using Game.Tests.Factory;
using Shop;

namespace Game.Tests.Runtime;

/// <summary>Nobody warns a game of its end: the battery is empty, the system wants the memory.</summary>
public class KillTests
{
    private static MachineDataCSO Saw => WholeGame.Main.ContentReferencing!.MachineSystem!.allMachines.Find(static machine => machine.Name == "square-deal")!;

    private static IEnumerable<Mission2Data> Missions => WholeGame.Main.Mission2Manager!.MissionSets.SelectMany(static set => set.MissionDatas);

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

    /// <summary>Between two acts the game starts anew, so none is saved only because of the next.</summary>
    [Fact]
    public void What_was_bought_claimed_or_opened_two_seconds_ago_outlasts_a_kill()
    {
        string folder = Directory.CreateTempSubdirectory("killed-").FullName;
        string? expected = null;
        foreach (Action act in (Action[])[BuySaw, BuyLevel, ClaimMission, OpenToolbox])
        {
            using WholeGame game = new(folder, earns: true);
            Play(game, 3);
            string found = Describe();
            Assert.Equal(expected ?? found, found);
            act();
            Play(game, 2);
            expected = Describe();
            Assert.NotEqual(found, expected);
        }
        using (new WholeGame(folder, earns: true)) Assert.Equal(expected, Describe());
        Directory.Delete(folder, recursive: true);
    }

    private static void BuySaw() => Saw.UnlockModule.SpendabledConsumer.TrySpend();

    private static void BuyLevel() => Saw.UpgradeModule.CashIncomeUpgradable.Upgradable.Upgrade();

    private static void ClaimMission()
    {
        Mission2Data mission = Missions.First();
        mission.Complete();
        mission.TryClaim(null);
    }

    private static void OpenToolbox() =>
        GameplayStatics.GameDomain!.GetAllAssetContents().OfType<ShopItemChestCSO>().Single(static item => item.Name == "free-toolbox").AttemptPurchase();

    private static string Describe() => $"{Saw.UnlockModule.IsUnlocked.Value}, {Saw.UpgradeModule.CashIncomeUpgradable.CurrentLevel}, "
        + $"{WholeGame.Main.Statistics!.TotalChestOpened}, {Missions.First().Mission.Name}";

    private static void Play(WholeGame game, int seconds)
    {
        for (; seconds > 0; seconds--)
        {
            for (int i = 0; i < 10; i++) game.Frame();
            // The disk keeps pace, as it does where seconds are not over at once.
            Files.WriteInBackground(static () => { }).Wait();
        }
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
