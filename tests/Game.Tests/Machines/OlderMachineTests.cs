using Brackwen.MachineFeature_Old;
using Brackwen.MachineFeatureV2;
using Brackwen.MachineFeatureV2.Upgradable;
using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using Engine;
using Game.Tests.Factory;
using GameFrameworkV1;
using OstrelExtra.Composition;
using Varrow.Idle;

namespace Game.Tests.Machines;

/// <summary>The machines of the creek, which people drive.</summary>
public class OlderMachineTests
{
    private const int Logs = 2;

    [Theory]
    [InlineData("spine-tingler")]
    [InlineData("wagon-wheeler")]
    [InlineData("hee-haw-saw")]
    [InlineData("dust-settler")]
    [InlineData("high-noon")]
    [InlineData("stubborn-stan")]
    public void People_take_as_long_as_the_machine_promises(string name)
    {
        using WholeGame game = new(earns: true);
        IMachineProductionModule work = Open(game, name);
        MachineUpgradableObject speed = Find(name).UpgradeModule.ProcessDurationUpgradable;
        (int products, int payments) = (0, 0);
        work.OnProduced += (_, _) => products++;
        work.CashGiver.OnGiveCashReward += (_, _) => payments++;
        foreach (int level in (int[])[0, speed.MaxLevel - 1])
        {
            speed.TrySetLevelIndex(level);
            // What has begun goes on as it was.
            Work(2);
            (products, payments) = (0, 0);
            double seconds = Work(Logs);
            Assert.InRange(seconds / Logs / work.ProcessDuration.Value, 0.95, 1.08);
            Assert.Equal((Logs * work.OutputsPerProcess, Logs), (products, payments));
        }
        Go(game, WholeGame.Main);
        CheckBalance(work);
        Go(game, WholeGame.West);
        Work(1);
        CheckBalance(work);
        Assert.Empty(WholeGame.Errors);

        double Work(int packages)
        {
            double seconds = 0;
            for (double end = work.PushedCount.Value + packages; work.PushedCount.Value < end; seconds += 1 / 60.0)
            {
                Assert.True(seconds < 60, $"{name} stands still");
                Supply(work);
                game.Frame(1 / 60.0);
            }
            return seconds;
        }
    }

    /// <summary>Of ten parts of its time: 0.7 for the way in, 6.5 at the blades, 1.4 for the way out, and 1.4 for the way back.</summary>
    [Fact]
    public void A_beam_leaves_while_its_carrier_still_walks()
    {
        using WholeGame game = new(earns: true);
        IMachineProductionModule work = Open(game, "wagon-wheeler");
        int payments = 0;
        work.CashGiver.OnGiveCashReward += (_, _) => payments++;
        WaitFor(work.PushedCount);
        WaitFor(work.PushedCount);
        payments = 0;
        double made = WaitFor(work.PoppedCount), walked = WaitFor(work.PushedCount);
        Assert.InRange(made / (made + walked), 0.84, 0.88);
        Assert.Equal(1, payments);

        double WaitFor(INumber count)
        {
            double seconds = 0;
            for (double before = count.Value; count.Value == before; seconds += 1 / 60.0)
            {
                Assert.True(seconds < 60);
                Supply(work);
                game.Frame(1 / 60.0);
            }
            return seconds;
        }
    }

    /// <summary>On the way in, at work, on the way out, with the first of two boards gone: the parts of the machine's time say when.</summary>
    [Theory]
    [InlineData("spine-tingler", 0.1, 0.5, 0.7)]
    [InlineData("hee-haw-saw", 0.5, 0.87, 0.9)]
    [InlineData("stubborn-stan", 0.01, 0.6, 1)]
    public void No_log_is_lost_or_doubled_whenever_the_player_goes(string name, double first, double second, double third)
    {
        string folder = TestFolder.New();
        int visits = 0;
        foreach (double part in (double[])[first, second, third, 2.2])
        {
            using WholeGame game = new(folder, after: visits++ * 60, earns: true);
            IMachineProductionModule work = Open(game, name);
            CheckBalance(work);
            for (double left = work.ProcessDuration.Value * part; left > 0; left -= 0.02)
            {
                Supply(work);
                game.Frame(0.02);
                CheckBalance(work);
            }
            WholeGame.Save();
            game.Frame();
        }
    }

    /// <summary>Each at its first speed and at its last.</summary>
    [Fact]
    public void The_first_machines_of_all_work_in_a_scene_of_their_own()
    {
        using GameRun run = new();
        SceneObject[] things = [.. Scenes.Load("old-machines")!.Roots];
        run.Play(2, 0.05);
        IMachineData_2025[] machines =
            [.. things.SelectMany(static thing => thing.GetAllInChildren<MachineGeneration>()).Select(static view => (IMachineData_2025)view.GenericData!)];
        int[] products = new int[machines.Length];
        Assert.Equal(12, machines.Length);
        for (int i = 0; i < machines.Length; i++)
        {
            int which = i;
            machines[i].ProductionModule.OnProduced += (_, _) => products[which]++;
        }
        for (int time = 0; time < 900; time++)
        {
            if (time == 600)
                foreach (IMachineData_2025 machine in machines) machine.UpgradeModule.ProcessDurationUpgradable.TrySetLevelIndex(49);
            run.Frame(0.05);
        }
        Assert.All(machines.Zip(products), static pair =>
        {
            IMachineProductionModule work = pair.First.ProductionModule;
            Assert.Equal(work.PushedCount.Value, work.PoppedCount.Value + work.MachineStorage.FilledCount);
            // 30 seconds for two packages, and 15 for some that go faster
            Assert.InRange(pair.Second, 3 * work.OutputsPerProcess, 6 * work.OutputsPerProcess);
        });
        Assert.Empty(Logged.Errors);
    }

    /// <summary>One half has left when the storage is full: the other waits, also through a closed game.</summary>
    [Fact]
    public void Both_halves_of_a_log_arrive_after_a_jam()
    {
        using GameRun run = new();
        SceneObject[] things = [.. Scenes.Load("old-machines")!.Roots];
        run.Play(2, 0.05);
        PeelingMachineGen_01 view = things.SelectMany(static thing => thing.GetAllInChildren<PeelingMachineGen_01>()).Single(static view => !view.NoCutting);
        MachineDataCSO machine = (MachineDataCSO)view.GenericData!;
        IMachineProductionModule work = machine.ProductionModule;
        Storage2 behind = (Storage2)work.OutputStorage!;
        behind.isDisposeStorage = false;
        ((VariableDoubleCSO_Saveless)behind.volumeCapacity!).SetCurrentValue(1);
        run.Play(30, 0.05);
        Assert.Equal((1, 1, 0), (behind.FilledCount, work.MachineStorage.FilledCount, (int)work.PoppedCount.Value));

        // The machine is built anew, as when the player comes back.
        view.TearDown();
        view.Setup(machine);
        run.Play(10, 0.05);
        Assert.Equal((1, 0), (behind.FilledCount, (int)work.PoppedCount.Value));
        behind.ClearAndDestroyPackages();
        run.Play(2, 0.05);
        Assert.Equal((1, 1), (behind.FilledCount, (int)work.PoppedCount.Value));
        behind.ClearAndDestroyPackages();
        run.Play(20, 0.05);
        Assert.Equal((1, 1), (behind.FilledCount, work.MachineStorage.FilledCount));
        Assert.Empty(Logged.Errors);
    }

    /// <summary>Seen in frames that saw: the line grows from one end, goes around the log, and begins anew with the next cut.</summary>
    [Theory]
    [InlineData("first-saw", 2)]
    [InlineData("first-squarer", 4)]
    [InlineData("second-saw", 2)]
    [InlineData("second-squarer", 4)]
    public void A_line_follows_the_blade_around_the_log(string machine, int cuts)
    {
        using GameRun run = new();
        MachineGeneration view = OpenOldMachine(run, machine);
        SceneLine line = view.Object.GetInChildren<CuttingTrace>()!.line;
        (int around, float longest, float before) = (0, 0, 0);
        IMachineProductionModule work = ((IMachineData_2025)view.GenericData!).ProductionModule;
        while (work.PoppedCount.Value < 1)
        {
            run.Frame(0.02);
            float length = line.Points.Length < 4 ? 0 : Math.Abs(line.Points[0].Z - line.Points[1].Z);
            Assert.True(length >= before || length < 0.5f, $"It shrinks from {before} to {length}");
            if (line.Points.Length == 5 && longest == 0) around++;
            longest = line.Points.Length == 5 ? length : 0;
            before = length;
        }
        Assert.Equal(cuts, around);
        run.Play(1, 0.05);
        Assert.Empty(Logged.Errors);
    }

    [Fact]
    public void A_half_squared_log_goes_on_where_it_was()
    {
        using GameRun run = new();
        MachineGeneration view = OpenOldMachine(run, "second-squarer");
        MachineDataCSO machine = (MachineDataCSO)view.GenericData!;
        ProgressPackage2 log = (ProgressPackage2)machine.ProductionModule.MachineStorage.Packages.Single();
        while (log.Progress < 0.5f) run.Frame(0.05);
        view.TearDown();
        view.Setup(machine);
        for (int time = 0; time < 100; time++)
        {
            run.Frame(0.05);
            Assert.True(log.Progress >= 0.5f);
        }
    }

    /// <summary>The other half lies there while the first one has no room; chips fly only while the log is in the mouth.</summary>
    [Fact]
    public void A_conveyor_peels_in_its_mouth_and_keeps_both_halves_in_sight()
    {
        using GameRun run = new();
        PeelingMachineGen_02 view = (PeelingMachineGen_02)OpenOldMachine(run, "second-peeler");
        MachineDataCSO machine = (MachineDataCSO)view.GenericData!;
        Storage2 behind = (Storage2)machine.ProductionModule.OutputStorage!;
        behind.isDisposeStorage = false;
        ((VariableDoubleCSO_Saveless)behind.volumeCapacity!).SetCurrentValue(0);
        ParticleEffect bark = view.Object.GetAllInChildren<ParticleEffect>().First();
        ProgressPackage2 log = (ProgressPackage2)machine.ProductionModule.MachineStorage.Packages.Single();
        for (int time = 0; time < 400; time++)
        {
            run.Frame(0.05);
            // It stays there from the last bit in the mouth to the end of the belt.
            if (log.Progress != 0.99f) Assert.Equal(log.Progress is > 0 and < 1, bark.IsPlaying);
        }
        Assert.Equal(2, view.Object.GetAllInChildren<HandledPackage>().Count(static one => one.Package is not ProgressPackage2));
        ((VariableDoubleCSO_Saveless)behind.volumeCapacity!).SetCurrentValue(9);
        run.Play(6, 0.05);
        Assert.Equal((2, 1), (behind.FilledCount, (int)machine.ProductionModule.PoppedCount.Value));
        Assert.Empty(Logged.Errors);
    }

    [Fact]
    public void Whoever_asks_for_what_machines_were_before_is_told()
    {
        using GameRun run = new();
        Assert.Equal(7, MachineDataSO_Old.LogAccess(7, ""));
        Assert.Contains(Logged.Errors, static text => text.EndsWith("should not be accessed: 7 (Int32). "));
    }

    private static MachineGeneration OpenOldMachine(GameRun run, string name)
    {
        SceneObject[] things = [.. Scenes.Load("old-machines")!.Roots];
        run.Play(2, 0.05);
        return things.SelectMany(static thing => thing.GetAllInChildren<MachineGeneration>()).Single(view => ((MachineDataCSO)view.GenericData!).Name == name);
    }

    private static void CheckBalance(IMachineProductionModule work)
    {
        IReadOnlyList<IPackage2> inside = work.MachineStorage.Packages;
        Assert.Equal(work.PushedCount.Value, work.PoppedCount.Value + inside.Count);
        int partly = work.OutputsPerProcess > 1 && inside.Any(static package => package is ProgressPackage2 { Progress: 1 }) ? 1 : 0;
        Assert.Equal(work.PoppedCount.Value * work.OutputsPerProcess + partly, work.ProductionPackageMapping!.Stat!.ProducedCount.Value);
    }

    private static MachineDataCSO Find(string name) => WholeGame.West.ContentReferencing.MachineSystem.allMachines.Single(machine => machine.Name == name);

    private static void Go(WholeGame game, World world)
    {
        GameplayStatics.RequestWorldSwitch(world, null);
        game.Until(() => world.Activated && !GameplayStatics.IsSwitchingWorld);
    }

    private static IMachineProductionModule Open(WholeGame game, string name)
    {
        Go(game, WholeGame.West);
        MachineDataCSO machine = Find(name);
        if (!machine.UnlockModule.IsUnlocked.Value) machine.UnlockModule.Unlock();
        return machine.ProductionModule;
    }

    /// <summary>There is always something to do, and room for what comes out.</summary>
    private static void Supply(IMachineProductionModule work)
    {
        if (!work.InputStorage!.HasAnyPackage()) work.InputStorage!.AddPackage(WholeGame.West.Compositions.TreeSystem.DefaultTree!.CreatePackageData());
        if (work.OutputStorage!.FilledCount > 9) work.OutputStorage.ClearAndDestroyPackages();
    }
}
