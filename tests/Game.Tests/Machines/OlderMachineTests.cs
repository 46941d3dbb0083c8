using Brackwen.MachineFeatureV2;
using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using Game.Tests.Factory;
using Varrow.Idle;

namespace Game.Tests.Machines;

/// <summary>The machines of the creek, which people drive.</summary>
public class OlderMachineTests
{
    private const double Step = 1 / 60.0;

    private static IReadOnlyList<MachineDataCSO> Machines => WholeGame.West.ContentReferencing!.MachineSystem!.allMachines;

    [Theory]
    [InlineData("spine-tingler")]
    public void People_work_on_one_package_after_another(string name)
    {
        using WholeGame game = new(earns: true);
        (MachineDataCSO machine, IMachineProductionModule work) = Open(game, name);
        double duration = work.ProcessDuration.Value, before = WholeGame.West.Gold;
        double taken = Until(() => work.PushedCount.Value == 1);
        double done = Until(() => work.PoppedCount.Value == 1), next = done + Until(() => work.PushedCount.Value == 2);
        Console.WriteLine($"{name}: {duration} taken {taken}, done {done}, next {next}, {WholeGame.West.Gold - before}");
        Assert.InRange(next, duration * 0.95, duration * 1.05);
        Assert.Empty(WholeGame.Errors);

        double Until(Func<bool> condition)
        {
            double seconds = 0;
            for (; !condition() && seconds < 60; seconds += Step) game.Frame(Step);
            return seconds;
        }
    }

    /// <summary>With packages before it, and room behind.</summary>
    private static (MachineDataCSO, IMachineProductionModule) Open(WholeGame game, string name)
    {
        MachineDataCSO machine = Machines.Single(machine => machine.Name == name);
        GameplayStatics.RequestWorldSwitch(WholeGame.West, null);
        game.Until(static () => WholeGame.West.Activated && !GameplayStatics.IsSwitchingWorld);
        machine.UnlockModule.Unlock();
        game.Frame();
        IMachineProductionModule work = machine.ProductionModule;
        IPackage2 cactus = WholeGame.West.Compositions!.TreeSystem.DefaultTree!.CreatePackageData();
        work.InputStorage!.ReplacePackages([.. Enumerable.Range(0, 4).Select(_ => PackageFactory.CloneAsGeneric<Package2>(cactus, null))]);
        return (machine, work);
    }
}
