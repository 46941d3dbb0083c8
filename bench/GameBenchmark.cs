/*
 * Plays the real game without drawing and prints the time it takes. Run waits until the game has
 * started, buys factories, machines and crews with granted gold, plays ten minutes to settle and
 * then measures in turn: ten minutes of play, single frames, coins, saves and popups. The steps
 * share one GameRun, and a later one needs the yard that the earlier ones left. Limits are only
 * printed; an exception ends the run if the game does not start, earns nothing or fails to open a
 * popup.
 */
using System.Diagnostics;
using Brackwen;
using Brackwen.MachineFeatureV2;
using Brackwen.OrderFeature;
using Brackwen.StatisticsFeature;
using Brackwen.TransportFeature;
using Engine;
using Shop;
using Varrow;
using Varrow.Idle;

namespace Bench;

/// <summary>The whole game without a picture: the last factory, with all machines, crews and vehicles at work.</summary>
internal static class GameBenchmark
{
    private const double Step = 0.05, Plenty = 1e60, Patience = 60;
    private const int StepsPerSecond = 20, Levels = 30;

    /// <summary>
    /// Needs the universe to exist, so it is of use only after the wait for StartupFinished.
    /// </summary>
    private static World Yard => GameplayVariables.Instance.GetUniverse()!.MainWorld;

    public static void Run()
    {
        Game.GameParts.Register();
        using GameRun run = new();
        Scenes.Load("game");
        Stopwatch start = Stopwatch.StartNew();
        while (!GameplayStatics.StartupFinished)
        {
            if (start.Elapsed.TotalSeconds > Patience)
                throw new InvalidOperationException($"The game does not start:\n{string.Join('\n', Log.Lines.TakeLast(20).Select(static line => line.Text))}");
            run.Frame(Step);
        }
        BuyFactories(run);
        BuyEverything(run);
        // At balances near 1e60 a double cannot register a gain below about 1e43, so the granted
        // gold has to go before the check that Yard.Gold has grown.
        Yard.SpendGold(Yard.Gold);
        Play(run, minutes: 10);

        Stopwatch watch = Stopwatch.StartNew();
        double gold = Yard.Gold;
        Play(run, minutes: 10);
        // Ten minutes were played, so six times the elapsed time stands for an hour: 5 s would
        // print as 30.0 s.
        Console.WriteLine($"An hour of the full factory: {watch.Elapsed.TotalSeconds * 6:0.0} s (at most 40)");
        if (Yard.Gold <= gold) throw new InvalidOperationException("It stood still.");
        int frame = 0;
        // The play before serves as warm-up. KeepAtWork falls into 600 of the 12,000 samples, so
        // it hardly touches the median but can show in the slowest hundredth.
        Measure.Repeat("a frame of the full factory", limit: 0.25, warmUp: 0, count: 600 * StepsPerSecond, () =>
        {
            if (frame++ % StepsPerSecond == 0) KeepAtWork();
            run.Frame(Step);
        });
        Measure.Repeat("a hundred coins that arrive", limit: 0.2, warmUp: 100, count: 1000, static () =>
        {
            for (int i = 0; i < 100; i++) Yard.AddGold(1);
        });
        Save(run);
        OpenPopups(run);
    }

    /// <summary>Measures a save, which follows nearly everything that the player does while the game goes on.</summary>
    private static void Save(GameRun run)
    {
        SaveLoadToken token = new();
        Task writing = Task.CompletedTask;
        // Only what SaveAll does before it returns its task is timed. Prepare waits for that task,
        // so that saves do not overlap, and then plays one second between two saves.
        Measure.Repeat("what a save takes of a frame", limit: 1, warmUp: 20, count: 100, () =>
        {
            SaveLoadStatics.TriggerSaveStart(token, true);
            writing = BinaryDataStorageShared.SaveAll();
        }, prepare: () =>
        {
            writing.Wait();
            for (int i = 0; i < StepsPerSecond; i++) run.Frame(Step);
        });
        PersistentData yard = BinaryDataStorageShared.Get(FileUtils.GetDocumentPath("world-main.dat")).Data;
        using MemoryStream file = new();
        Measure.Repeat("its bytes, which another thread makes", limit: 2, warmUp: 20, count: 100, () =>
        {
            // Moves the position back to the start but keeps the buffer's capacity, so later
            // passes do not pay for its growth.
            file.SetLength(0);
            new BinarySerializer().Serialize(yard, file);
        });
        Console.WriteLine($"The yard's file has {file.Length / 1024} KB");
    }

    /// <summary>What the player opens most, for the first time in this run.</summary>
    private static void OpenPopups(GameRun run)
    {
        PopupController popups = PopupController.Instance!;
        foreach (Type popup in (Type[])[typeof(OrdersPopup_New), typeof(MWVPopup), typeof(MultiSupervisorsPopup), typeof(ConstructionMainPopup),
            typeof(ForestPopup),
            typeof(Shop2024Popup), typeof(MissionsPopup), typeof(StatisticsPopup)])
        {
            popups.Show(popup, true, null, true, true);
            double longest = 0;
            for (int i = 0; i < StepsPerSecond; i++)
            {
                // Single frames are timed here without Measure.Repeat, because the cost of a first
                // opening comes once and a median would hide it.
                long start = Stopwatch.GetTimestamp();
                run.Frame(Step);
                longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            if (popups.Container.Current?.GetType() != popup) throw new InvalidOperationException($"{popup} does not open, but {popups.Container.Current}.");
            Console.WriteLine($"The longest frame in which {popup.Name} opens: {longest:0} ms (at most 50)");
            popups.Container.Current.Dismiss(false);
            run.Frame(Step);
        }
    }

    private static void BuyFactories(GameRun run)
    {
        // Ends when no next prestige is left. Both currencies are granted in each round, and the
        // transition is played out before the next factory is asked for.
        while (Yard.NextPrestigeInfo is { } next)
        {
            Yard.AddGold(Plenty);
            Yard.AddReputation(Plenty);
            run.Frame(Step);
            next.SpendToPrestige();
            run.Frame(Step);
            while (GameplayStatics.IsInTransition) run.Frame(Step);
        }
    }

    private static void BuyEverything(GameRun run)
    {
        CommonUpgradable[] crews = [.. GameplayStatics.GameDomain!.GetAllAssetContents().OfType<CommonUpgradable>()
            .Where(static thing => thing.World == Yard && !thing.hidden)];
        for (int i = 0; i < 200; i++)
        {
            Yard.AddGold(Plenty);
            run.Frame(Step);
            foreach (MachineDataCSO machine in Yard.ContentReferencing.MachineSystem.allMachines)
            {
                // A round either unlocks a machine or upgrades it: one unlocked in round 0 can
                // rise in rounds 1 to 29, so by 29 levels at most, while one open from the start
                // gets up to 30.
                if (!machine.UnlockModule.IsUnlocked.Value) machine.UnlockModule.SpendabledConsumer.TrySpend();
                else if (i < Levels && machine.UpgradeModule.CashIncomeUpgradable.CanUpgrade.Value)
                    machine.UpgradeModule.CashIncomeUpgradable.Upgradable.Upgrade();
            }
            foreach (CommonUpgradable thing in crews)
                if (thing.CanUpgrade(Yard.Gold) && thing.upgradeConstraint.Meets(thing.CurrentLevel + 1)) thing.Upgrade();
        }
    }

    private static void Play(GameRun run, int minutes)
    {
        for (int i = 0; i < minutes * 60 * StepsPerSecond; i++)
        {
            if (i % StepsPerSecond == 0) KeepAtWork();
            run.Frame(Step);
        }
    }

    /// <summary>What the player does: wakes drivers, takes orders and money.</summary>
    private static void KeepAtWork()
    {
        foreach (ITransport2Group fleet in Yard.GetAllFactoryTransportGroups().Concat(Yard.ContentReferencing.GetForestTransportGroups()))
            if (!fleet.ManagementModule.IsAwake) fleet.ManagementModule.ResetAwakeEnergy(byPlayer: true);
        var orders = (OrderManager)Yard.OrderManager;
        orders.Orders.FirstOrDefault(static order => order is { IsFulfilled: true, isClaimed: false })?.Claim();
        // All is true for an empty list, so the count is tested first. An order is accepted only
        // while no other is, which takes them on one at a time.
        if (orders.Orders.Count > 0 && orders.Orders.All(static order => !order.isAccepted)) orders.Orders[0].Accept();
    }
}
