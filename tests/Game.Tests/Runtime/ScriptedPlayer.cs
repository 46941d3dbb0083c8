using Brackwen.MachineFeatureV2;
using Brackwen.MachineFeatureV2.Upgradable;
using Brackwen.OrderFeature;
using Brackwen.TransportFeature;
using Game.Tests.Factory;
using GameFrameworkV1;
using SupervisorV2;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Runtime;

/// <summary>
/// Plays the factory as somebody does who looks at it once a second: accepts orders, those with gears first, claims what waits, hires people,
/// buys the next machine, and spends the rest on the cheapest levels. It notes when something happened for the first time.
/// </summary>
internal sealed class ScriptedPlayer(WholeGame game)
{
    /// <summary>As many as a held button buys.</summary>
    private const int LevelsPerSecond = 10;

    /// <summary>Seconds that the player judges the income by, and for which they save for a machine or a factory.</summary>
    private const double Remembered = 90, SavesForMachine = 90, SavesForFactory = 240;

    private readonly CommonUpgradable[] _crews = [.. GameplayStatics.GameDomain!.GetAllAssetContents().OfType<CommonUpgradable>()
        .Where(static thing => thing.World == Yard && !thing.hidden)];
    private double _lastAct;

    private static World Yard => WholeGame.Main;

    private static OrderManager Orders => (OrderManager)Yard.OrderManager!;

    private static IEnumerable<MachineDataCSO> Machines => Yard.ContentReferencing!.MachineSystem!.allMachines;

    /// <summary>Seconds of play.</summary>
    public double Played { get; private set; }

    /// <summary>What happened when, in seconds of play.</summary>
    public Dictionary<string, double> Firsts { get; } = [];

    /// <summary>The longest time in which there was nothing to buy, claim or accept.</summary>
    public double LongestPause { get; private set; }

    /// <summary>Coins a second lately.</summary>
    public double Income { get; private set; }

    public void Play(double seconds)
    {
        for (double end = Played + seconds; Played < end; Played++)
        {
            double before = Yard.Gold;
            for (int i = 0; i < 10; i++) game.Frame(0.1);
            OpenChests();
            WakeDrivers();
            DoOrders();
            Income += (Yard.Gold - before - Income) / Remembered;
            ClaimMissions();
            Hire();
            BuyMachines();
            HireCrews();
            BuyLevels();
            BuyFactory();
        }
    }

    private static void OpenChests()
    {
        if (ChestOpenScreen.Current is not { IsAnimating: true } screen) return;
        screen.OnTapPressed();
        screen.OnSkipPressed();
        screen.OnTakePressed();
    }

    private static void WakeDrivers()
    {
        foreach (ITransport2Group fleet in Yard.GetAllFactoryTransportGroups().Concat(Yard.ContentReferencing!.forestTransportGroups))
            if (!fleet.ManagementModule.IsAwake) fleet.ManagementModule.ResetAwakeEnergy(byPlayer: true);
    }

    private void DoOrders()
    {
        foreach (Order order in Orders.Orders.Where(static order => order is { IsFulfilled: true, isClaimed: false }).ToArray())
        {
            order.Claim();
            Note("order paid");
        }
        if (Orders.Orders.Count == 0 || Orders.Orders.Any(static order => order.isAccepted)) return;
        Orders.Orders.MaxBy(static order => (order.CustomRewardsHandler.GetCustomRewards().Count, order.amount))!.Accept();
        Note("order accepted");
    }

    private void ClaimMissions()
    {
        foreach (Mission2Data mission in Yard.Mission2Manager!.MissionSets.SelectMany(static set => set.MissionDatas).Where(static mission => mission.IsClaimable).ToArray())
            if (mission.TryClaim(null)) Note("mission claimed");
    }

    private void Hire()
    {
        foreach (Supervisor person in Yard.SupervisorManager!.AllSupervisors)
        {
            if (person.GrowthModule is not { } growth) continue;
            if (Buy(growth.UnlockConsumer)) Note("manager hired");
            else if (Buy(growth.UpgradeConsumer)) Note("manager trained");
        }
    }

    private void BuyMachines()
    {
        foreach (MachineDataCSO machine in Machines)
            if (!machine.UnlockModule.IsUnlocked.Value && machine.UnlockModule.Unlockable.Value && Buy(machine.UnlockModule.SpendabledConsumer)) Note(machine.Name);
    }

    /// <summary>More workers and vehicles, and what they work with.</summary>
    private void HireCrews()
    {
        foreach (CommonUpgradable thing in _crews)
        {
            if (thing.Price > Yard.Gold * 0.5 || !thing.CanUpgrade(Yard.Gold) || !thing.upgradeConstraint.Meets(thing.CurrentLevel + 1)) continue;
            Yard.SpendGold(thing.Upgrade());
            Note(thing.Name);
        }
    }

    private void BuyLevels()
    {
        if (IsNear(Yard.NextPrestigeInfo?.GetCost(Currency.Gold), SavesForFactory)) return;
        if (Machines.Any(machine => !machine.UnlockModule.IsUnlocked.Value && machine.UnlockModule.Unlockable.Value
                && IsNear(machine.UnlockModule.UnlockCost_Cash.Value, SavesForMachine))) return;
        for (int i = 0; i < LevelsPerSecond; i++)
        {
            MachineUpgradableObject? cheapest = Machines.Where(static machine => machine.UnlockModule.IsUnlocked.Value)
                .SelectMany(static machine => (MachineUpgradableObject[])[machine.UpgradeModule.CashIncomeUpgradable, machine.UpgradeModule.ProcessDurationUpgradable])
                .Where(static level => level.CurrentLevel < level.MaxLevel && level.CanUpgrade.Value).MinBy(PriceOf);
            if (cheapest == null) return;
            cheapest.Upgradable.Upgrade();
            Note("level bought");
            // The next price is known a frame later.
            game.Frame(0.001);
            if (Machines.Any(static machine => machine.UpgradeModule.MachineEvolveObject.CurrentEvolveIndex > 0)) Note("machine evolved");
        }
    }

    private void BuyFactory()
    {
        if (Yard.NextPrestigeInfo is not { SpendableConsumer.CanSpendAll.Value: true } next) return;
        next.SpendToPrestige();
        game.Until(static () => !GameplayStatics.IsInTransition);
        Note($"factory {Yard.PrestigeIndex}");
    }

    private bool IsNear(double? price, double seconds) => price <= Yard.Gold + seconds * Income;

    private static bool Buy(ISpendablesConsumer thing)
    {
        if (!thing.CanSpendAll.Value) return false;
        thing.TrySpend();
        return true;
    }

    private static double PriceOf(MachineUpgradableObject level) => level.UpgradeCosts.FindAmount(CurrencyType_2025.Gold)?.Value ?? 0;

    private void Note(string what)
    {
        Firsts.TryAdd(what, Played);
        LongestPause = Math.Max(LongestPause, Played - _lastAct);
        _lastAct = Played;
    }
}
