using Brackwen.MachineFeatureV2;
using Brackwen.MachineFeatureV2.Upgradable;
using Brackwen.OrderFeature;
using Brackwen.TransportFeature;
using Game.Tests.Factory;
using GameFrameworkV1;
using Shop;
using SupervisorV2;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Runtime;

/// <summary>
/// Plays the factory as somebody does who looks at it once a second: accepts orders, those with gears first, claims what waits, hires people,
/// buys the next machine, builds houses, and spends the rest on the cheapest levels. It notes when something happened for the first time.
/// </summary>
internal sealed class ScriptedPlayer(WholeGame game)
{
    /// <summary>As many as a held button buys.</summary>
    private const int LevelsPerSecond = 10;

    /// <summary>Seconds that the player judges the income by, and for which they save for a machine or a factory.</summary>
    private const double Remembered = 90, SavesForMachine = 90, SavesForFactory = 240;

    private readonly CommonUpgradable[] _crews = [.. GameplayStatics.GameDomain!.GetAllAssetContents().OfType<CommonUpgradable>()
        .Where(static thing => thing.World == Yard && !thing.hidden)];
    private const double FindsShop = 180;

    /// <summary>They bring the cards that managers learn from, and plans of houses.</summary>
    private readonly ShopItemChestCSO[] _chests = [.. GameplayStatics.GameDomain!.GetAllAssetContents().OfType<ShopItemChestCSO>()
        .Where(static item => item.Name is "free-toolbox" or "golden-toolbox" or "plan-tube")];
    private double _lastAct;
    private bool _gotMaterials;

    /// <summary>What the house still needs that is being built.</summary>
    private static IEnumerable<ResourceType> MissingMaterials => Yard.ConstructionManager!.ConstructionsModule.Constructions
        .SelectMany(static house => house.NextPart?.GetCosts() ?? [])
        .Where(static cost => cost.Amount > Yard.ConstructionManager!.ResourceModule.GetResourceAmount(cost.Resource)).Select(static cost => cost.Resource);

    private static World Yard => WholeGame.Main;

    private static OrderManager Orders => (OrderManager)Yard.OrderManager!;

    private static IEnumerable<MachineDataCSO> Machines => Yard.ContentReferencing!.MachineSystem!.allMachines;

    /// <summary>Seconds of play.</summary>
    public double Played { get; private set; }

    /// <summary>Seconds in which the game was closed.</summary>
    public double Away { get; private set; }

    /// <summary>What happened when.</summary>
    public Dictionary<string, Moment> Firsts { get; } = [];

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
            if (PopupController.Instance?.Container?.Current is OfflinePopup night) night.Continue();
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
            BuildHouses();
            GoShopping();
        }
    }

    /// <summary>Goes and comes back after some hours.</summary>
    public void Leave(double hours)
    {
        game.Leave(hours * 3600);
        Away += hours * 3600;
        _lastAct = Played;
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
        // In turns: something for the house, then gears for the machines.
        ResourceType[] wanted = _gotMaterials ? [] : [.. MissingMaterials];
        Order chosen = Orders.Orders.MaxBy(order => (order.IsResourceRewarding && wanted.Contains(order.GetRewardResourceType()), order.CustomRewardsHandler.GetCustomRewards().Count, order.amount))!;
        _gotMaterials = chosen.IsResourceRewarding;
        chosen.Accept();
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
            if (!growth.Unlockable.IsUnlocked.Value && Buy(growth.UnlockConsumer)) Note("manager hired");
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

    private void GoShopping()
    {
        if (Played < FindsShop) return;
        foreach (ShopItemChestCSO item in _chests)
        {
            if (item.CurrentBuyer == null) continue;
            int opened = item.Chest!.OpenedCount;
            item.AttemptPurchase();
            if (item.Chest.OpenedCount > opened) Note($"{item.Name} opened");
        }
    }

    private void BuildHouses()
    {
        ConstructionManager workshop = Yard.ConstructionManager!;
        if (!workshop.SiteModule.IsAvailable) return;
        foreach (Order wood in Orders.ListModule.AllOrders.Where(static order => order is { IsForConstruction: true, isAccepted: false }).ToArray()) wood.Accept();
        if (!workshop.SiteModule.IsOperating)
        {
            workshop.site.OnClick();
            PopupController.Instance!.Container!.Current?.Dismiss(false);
            if (workshop.SiteModule.IsOperating) Note("workshop opened");
            return;
        }
        foreach (Blueprint plan in workshop.blueprints.Blueprints.Where(static plan => plan is { IsUnlocked: false, CanUnlockOrUpgrade: true })) plan.UnlockOrUpgrade();
        foreach (Construction house in workshop.ConstructionsModule.Constructions.ToArray())
        {
            house.PayParts();
            // Only diamonds help soon.
            if (MissingMaterials.Contains(ResourceType.Glass) && workshop.ResourceExchanger!.GetOffer(workshop.ResourceModule, house.NextPart!.GetCosts()) is { IsEnough: true } offer)
                workshop.ResourceExchanger.TryBuy(workshop.ResourceModule, offer, "glass");
            if (!house.IsCompleted) continue;
            house.Ship();
            Note($"{house.Blueprint.analyticsName} built");
        }
        if (workshop.ConstructionsModule.Constructions.Count > 0 || workshop.OrderModule.Orders.Count == 0) return;
        workshop.OrderModule.Orders.MaxBy(static order => order.GetRewardValue(RewardType.Reputation))!.Accept();
        Note("house ordered");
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
        Firsts.TryAdd(what, new(Played / 60, 1 + (Played + Away) / 86_400));
        LongestPause = Math.Max(LongestPause, Played - _lastAct);
        _lastAct = Played;
    }

    /// <param name="Minute">Of play.</param>
    /// <param name="Day">1.5 is the middle of the first one.</param>
    public readonly record struct Moment(double Minute, double Day);
}
