using System.Globalization;
using Brackwen.ForestFeature;
using Brackwen.MachineFeatureV2;
using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using Brackwen.TransportFeature;
using Game.Tests.Runtime;
using GameFrameworkV1;

namespace Game.Tests.Factory;

/// <summary>All wood of the yard, from the tree to the customer.</summary>
public sealed class WoodTests
{
    private readonly string _folder = TestFolder.New();
    private int _felled, _sold;

    private static IEnumerable<Storage2> Storages =>
        ContentSearch.All<Storage2>().Where(static storage => storage.World == WholeGame.Main);

    /// <summary>
    /// While somebody plays, leaves, comes back and builds new factories, wood comes only from trees and goes only to customers. WOOD_MINUTES=60
    /// plays an hour.
    /// </summary>
    [Fact]
    public void Every_package_that_comes_or_goes_has_a_reason()
    {
        double minutes = double.Parse(Environment.GetEnvironmentVariable("WOOD_MINUTES") ?? "3", CultureInfo.InvariantCulture);
        Random chance = new(7);
        int before = -1;
        for (double left = minutes * 60; left > 0;)
        {
            using WholeGame game = new(_folder, earns: true);
            if (before >= 0) Assert.Equal(before, Count());
            ScriptedPlayer player = new(game);
            Listen();
            for (int rest = chance.Next(30, 90); rest > 0 && left > 0; rest--, left--)
            {
                int factory = WholeGame.Main.PrestigeIndex, count = Count();
                (_felled, _sold) = (0, 0);
                player.Play(1);
                if (factory == WholeGame.Main.PrestigeIndex) Assert.Equal(count + _felled - _sold, Count());
                if (chance.Next(100) == 0) WholeGame.Main.SetPrestigeIndex(Math.Min(factory + 1, 7));
            }
            // What is on its way to customers is sold when the player comes back.
            before = Count() - WholeGame.Main.ContentReferencing.GetAllFactoryTransportGroups()[^1].Transporters.Sum(static truck => truck.Storage.FilledCount);
            WholeGame.Save();
            game.Frame(0);
            Assert.Empty(WholeGame.Errors);
        }
    }

    /// <summary>Where drivers are awake, and nothing stands still for want of logs or room.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(49)]
    public void Machines_make_as_much_as_the_statistics_say(int speedOfTheSecondSaw)
    {
        using WholeGame game = new(earns: true);
        WholeGame.Main.AddGold(1e7);
        game.Frame();
        MachineDataCSO[] machines = [.. new[] { "bark-biter", "square-deal", "slice-of-life", "smooth-talker" }.Select(WholeGame.Machine)];
        foreach (MachineDataCSO machine in machines) machine.UnlockModule.SpendabledConsumer.TrySpend();
        machines[2].UpgradeModule.ProcessDurationUpgradable.TrySetLevelIndex(speedOfTheSecondSaw);
        Dictionary<string, int> made = [];
        MadeCounter counter = new(made);
        Run(game, 40);
        UniversalActionManager.Instance!.RegisterReceiver<ProducePackageAction>(counter);
        Run(game, 300);
        foreach (MachineDataCSO machine in machines)
        {
            double told = machine.ProductionModule.ProductionStat.RealProduction * 300;
            Assert.InRange(made.GetValueOrDefault(machine.ProductionModule.ProductionPackageMapping!.AccessKey), told * 0.9, told * 1.1);
        }
    }

    private static void Run(WholeGame game, int seconds)
    {
        for (int i = 0; i < seconds * 20; i++)
        {
            game.Frame(0.05);
            if (i % 20 > 0) continue;
            WorldContentReferencing yard = WholeGame.Main.ContentReferencing;
            foreach (Transport2Group fleet in yard.GetAllFactoryTransportGroups().Concat(yard.GetForestTransportGroups()))
                fleet.ManagementModule.ResetAwakeEnergy(byPlayer: true);
            IStorage2 logs = yard.RawLogStorageSet!.Storages[2];
            while (logs.FilledCount < 5) logs.AddPackage(PackageFactory.Create<Package2>(WholeGame.Main.Context, new("log", null)));
            foreach (Storage2 storage in Storages)
                while (storage.FilledVolume > storage.MaxVolume * 0.7 && storage.FilledCount > 3)
                {
                    IPackage2 package = storage.Packages[^1];
                    storage.RemovePackage(package);
                    package.DestroyPackage();
                }
        }
    }

    private static int Count() => Storages.Sum(static storage => storage.FilledCount);

    private void Listen()
    {
        foreach (Forest2 forest in ContentSearch.All<Forest2>().Where(static forest => forest.World == WholeGame.Main))
        {
            IStorage2 logs = forest.LogStorages[0];
            // The tree falls before its logs come to the pile, as many as have room there.
            forest.OnATreeCut += tree => _felled += Math.Min(tree.TreeKind!.logCount, logs.MaxCount - logs.FilledCount);
        }
        WholeGame.Main.GameServices.BroadcastService.Register<Transporter2VMBroadcastData_PushPackageComplete>(
            data => _sold += Storages.Any(storage => storage.Packages.Contains(data.Package)) ? 0 : 1);
    }

    private sealed class MadeCounter(Dictionary<string, int> made) : IActionReceiver
    {
        void IActionReceiver.ReceiveAction(IAction action)
        {
            string product = ((ProducePackageAction)action).Package!.PackageMappingAccessKey;
            made[product] = made.GetValueOrDefault(product) + 1;
        }
    }
}
