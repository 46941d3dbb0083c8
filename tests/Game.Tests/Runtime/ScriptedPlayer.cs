using Brackwen.ForestFeature;
using Brackwen.MachineFeatureV2;
using Brackwen.OrderFeature;
using Brackwen.StatisticsFeature;
using Brackwen.TransportFeature;
using BrackwenTreeSystem;
using CharacterXItem;
using Engine;
using Game.Tests.Factory;
using OstrelExtra.Composition;
using PowerUp_2024;
using Shop;
using SpecialDelivery;
using Varrow;
using Varrow.Idle;
using static Game.Tests.Runtime.PlayerDiary;

namespace Game.Tests.Runtime;

/// <summary>
/// Plays the factory as somebody does who looks at it and does one thing a second: claims what waits, hires people, buys the next machine,
/// accepts orders, those with a toolbox or gears first, builds houses, and spends the rest on the cheapest levels.
/// </summary>
/// <param name="watchesVideos">Each visit, for the money of the night and for double speed.</param>
/// <param name="isSlow">Leaves orders, their pay and sleeping drivers waiting for a while.</param>
internal sealed class ScriptedPlayer(WholeGame game, bool watchesVideos = false, bool isSlow = false) : WorldPlayer(game, WholeGame.Main)
{
    private const double SavesForFactory = 120;

    /// <summary>Business points that the player keeps, to train managers with.</summary>
    private const double KeptPoints = 150;

    private readonly CommonUpgradable[] _crews = [.. Contents<CommonUpgradable>().Where(static thing => thing.World == Yard && !thing.hidden)];

    /// <summary>They bring the cards that managers learn from, plans of houses, and kinds of trees.</summary>
    private readonly ShopItemChestCSO[] _boxes = [.. Contents<ShopItemChestCSO>()
        .Where(static item => item.Name is "free-toolbox" or "golden-toolbox" or "briefcase" or "builders-bag" or "plan-tube" or "seeds" or "snack" or "picnic-basket" or "beach-basket" or "paper-bag")];

    private readonly ShopItemStatueCSO[] _looks = [.. Contents<ShopItemStatueCSO>()];

    private readonly TreeKind[] _trees = [.. Contents<TreeKind>()];

    private readonly ConditionGroupCSO[] _features = [.. new[] { "managers", "boosts", "shop", "workshop", "village", "clothes" }
        .Select(static name => Assets.Load<ConditionGroupCSO>($"game/yard/features#{name}").Asset!)];

    private readonly SpecialDeliveryManager _parcels = Contents<SpecialDeliveryManager>().Single();

    private double _income, _incomeBefore, _moved, _made, _idle;
    private long _boxesOpened;
    private int _stages, _offered, _unpaid, _asleep;
    private bool _gotMaterials;

    /// <summary>Seconds of play until the machines of a new factory paid more than those of the one before.</summary>
    public double LongestReturn { get; private set; }

    /// <summary>Minutes of play that would have brought as much as the player was paid for each time away.</summary>
    public List<double> NightPays { get; } = [];

    /// <summary>Seconds in which no machine finished anything.</summary>
    public double LongestStandstill { get; private set; }

    private static World Yard => WholeGame.Main;

    /// <summary>Village coins that the player keeps until the bridge stands.</summary>
    private static double SavedForBridge => Yard.VillageManager!.Islands[1] is { IsUnlocked: false } next ? next.UnlockCost.amount : 0;

    private static OrderManager Orders => (OrderManager)Yard.OrderManager!;

    private static IReadOnlyList<Forest2> Forests => Yard.OutdoorManager!.ForestGroupData!.ForestDatas;

    /// <summary>What the house still needs that is being built.</summary>
    private static IEnumerable<ResourceType> MissingMaterials => Yard.ConstructionManager!.ConstructionsModule.Constructions
        .SelectMany(static house => house.NextPart?.GetCosts() ?? [])
        .Where(static cost => cost.Amount > Yard.ConstructionManager!.ResourceModule.GetResourceAmount(cost.Resource)).Select(static cost => cost.Resource);

    /// <summary>Goes and comes back after some hours.</summary>
    public void Leave(double hours)
    {
        game.Leave(hours * 3600);
        Diary.BeginVisit(hours * 3600);
        if (watchesVideos) Contents<PowerUpAdsCSO>().First(static video => video.Name == "speed-video").OnAdWatched();
    }

    /// <summary>The points for the season that a week of events brings somebody who takes part for half an hour a day.</summary>
    public void WinEvents()
    {
        if (RemoteConfig.RewardRemoteConfig.Instance!.CreateDynamicReward("w1@newpass_point", 175) is { IsActive: true } prize) prize.GiveReward(Yard, null, out _);
    }

    public void Play(double seconds)
    {
        for (; seconds > 0; seconds--)
        {
            double before = Yard.Gold;
            for (int i = 0; i < 10; i++) game.Frame(0.1);
            _income += (Yard.Gold - before - _income) / Remembered;
            LookAround();
            _ = TakeNightPay() || ClosePopup() || OpenBox() || ClaimOrder() || ClaimMission() || ClaimSeason() || OpenParcel() || Hire() || BuyFactory() || BuyMachine() || AcceptOrder() || WakeDriver()
                || HireCrew() || OpenForest() || GrowTrees() || BuildHouse() || VisitVillage() || Dress() || GoShopping() || BuyLevels();
            Diary.PassSecond(Describe);
        }
    }

    private static IEnumerable<T> Contents<T>() => GameplayStatics.GameDomain!.GetAllAssetContents().OfType<T>();

    /// <summary>What happens by itself.</summary>
    private void LookAround()
    {
        foreach (ConditionGroupCSO feature in _features)
            if (feature.Value) Diary.NoteOnce($"{feature.Name} opens", Weight.Milestone);
        if (_parcels.availableCondition.Value) Diary.NoteOnce("parcels open", Weight.Milestone);
        foreach (Mission2Set set in Yard.Mission2Manager!.MissionSets)
            if (set.IsAvailable) Diary.NoteOnce($"goals: {set.SetID}", Weight.Milestone);
        foreach (TutorialStep lesson in Contents<TutorialStep>())
            if (lesson.IsShowing) Diary.NoteOnce($"lesson {lesson.Name}", Weight.Told);
        foreach (MachineDataCSO machine in Machines)
        {
            if (machine.UpgradeModule.MachineEvolveObject.CurrentEvolveIndex is not (> 0 and var look)) continue;
            Diary.NoteOnce("machine evolved", Weight.Milestone);
            Diary.NoteOnce($"{machine.Name} look {look + 1}", look == 2 ? Weight.Milestone : Weight.News);
        }
        if (Orders.SellingStorageSupervisor?.StorageEffect.CanAutoOrder?.Value == true) Diary.NoteOnce("orders accept themselves", Weight.Milestone);
        if (Yard.Statistics!.TotalChestOpened is var opened && opened > _boxesOpened)
        {
            _boxesOpened = opened;
            Diary.Note("box opened", Weight.News);
        }
        if (Yard.ConstructionManager!.site.constructionStages.Count(static stage => stage.IsCompleted) is var stages && stages > _stages)
            Diary.Note($"workshop stage {_stages = stages}", Weight.Milestone);
        _idle = Yard.Statistics[WorldStatistic.PackagesProduced] == _made ? _idle + 1 : 0;
        _made = Yard.Statistics[WorldStatistic.PackagesProduced];
        LongestStandstill = Math.Max(LongestStandstill, _idle);
        double income = Yard.Parameters!.ProcessEarningNoRV.Value;
        if (_incomeBefore <= 0 || income <= _incomeBefore) return;
        LongestReturn = Math.Max(LongestReturn, Diary.Played - _moved);
        _incomeBefore = 0;
    }

    private string Describe() => $"{Yard.Gold:0.0e0} coins, {_income:0.0e0} a second. "
        + string.Join("; ", Yard.Mission2Manager!.OpenDatas.Take(3).Select(static goal => $"{goal.GetDescription()} {goal.CurrentValue - goal.InitialValue:0}/{goal.TargetValue:0}"));

    private bool TakeNightPay()
    {
        if (OfflinePopupController.Instance?.Container?.Current is not OfflinePopup { Data: { } night } popup) return false;
        NightPays.Add(night.bonus / _income / 60);
        if (watchesVideos) Yard.AddGold(night.bonus);
        popup.Continue();
        Diary.Note("night pay", Weight.Usual);
        return true;
    }

    /// <summary>Nights are paid when nothing else is open.</summary>
    private bool ClosePopup()
    {
        if (PopupController.Instance?.Container?.Current is not { } popup) return false;
        if (popup is CharacterXItemTutorialPopup bag) bag.OnClaimPressed();
        else popup.OnCloseButtonClicked();
        Diary.NoteOnce($"saw {popup.GetType().Name}", Weight.Told);
        return true;
    }

    private bool WakeDriver()
    {
        ITransport2Group? tired = Yard.GetAllFactoryTransportGroups().Concat(Yard.ContentReferencing!.forestTransportGroups)
            .FirstOrDefault(static fleet => !fleet.ManagementModule.IsAwake);
        if (!SeesTo(tired != null, ref _asleep, 60)) return false;
        tired!.ManagementModule.ResetAwakeEnergy(byPlayer: true);
        Diary.Note("driver woken");
        return true;
    }

    /// <summary>At once, or when a slow player has let it wait.</summary>
    private bool SeesTo(bool waits, ref int waited, int seconds)
    {
        waited = waits ? waited + 1 : 0;
        return waits && (!isSlow || waited > seconds);
    }

    private bool ClaimOrder()
    {
        Order? done = Orders.Orders.FirstOrDefault(static order => order is { IsFulfilled: true, isClaimed: false });
        if (!SeesTo(done != null, ref _unpaid, 20)) return false;
        done!.Claim();
        Diary.Note("order paid");
        return true;
    }

    private bool AcceptOrder()
    {
        if (Orders.Orders.FirstOrDefault(static order => order is { IsForConstruction: true, isAccepted: false }) is { } wood) wood.Accept();
        Order[] offers = [.. Orders.Orders.Where(static order => order.IsForPlayer)];
        if (!SeesTo(offers.Length > 0 && !offers.Any(static order => order.isAccepted), ref _offered, 25)) return false;
        // A toolbox, if there is one; else in turns: something for the house, then gears for the machines.
        ResourceType[] wanted = _gotMaterials ? [] : [.. MissingMaterials];
        Order chosen = offers.MaxBy(order => (order.isSpecial, order.IsResourceRewarding && wanted.Contains(order.GetRewardResourceType()), order.CustomRewardsHandler.GetCustomRewards().Count, order.amount))!;
        _gotMaterials = chosen.IsResourceRewarding;
        chosen.Accept();
        Diary.Note("order accepted");
        return true;
    }

    private bool ClaimMission()
    {
        foreach (Mission2Data goal in Yard.Mission2Manager!.OpenDatas.ToArray())
        {
            if (!goal.TryClaim(null)) continue;
            Diary.Note("goal reached", Weight.News);
            Diary.NoteOnce($"goal {goal.Mission.Name}", Weight.News);
            return true;
        }
        return false;
    }

    /// <summary>Every other goal, and all that the levels bring.</summary>
    private bool ClaimSeason()
    {
        if (NewpassMainManager.Instance?.CurrentPass is not { IsActive: true } season) return false;
        for (int level = 1; level <= season.Levels.LevelIndex; level++)
            Diary.NoteOnce($"{season.nameID} level {level}", level % 10 == 0 ? Weight.Milestone : Weight.News);
        Mission2Set goals = season.Missions!.MissionSets[0];
        if (goals.MissionDatas.FirstOrDefault(goal => goal.IsClaimable && goals.missions.IndexOf(goal.Mission) % 2 == 0) is { } goal)
        {
            goal.TryClaim(null);
            Diary.Note($"season goal {goal.Mission.Name}", Weight.News);
            return true;
        }
        for (int i = 0; i < season.Levels.LevelIndex; i++)
            if (season.Levels.GetLevelData(i).TryClaim(false, Yard, null)) return true;
        return false;
    }

    private bool OpenParcel()
    {
        if (!_parcels.availableCondition.Value) return false;
        if (_parcels.levelUpRewardClaimer.claimable.Value)
        {
            _parcels.levelUpRewardClaimer.ClaimLevelUpReward();
            Diary.Note($"parcels of level {_parcels.level.Level}", Weight.Milestone);
            return true;
        }
        if (_parcels.GiftOpeners.FirstOrDefault(static parcel => parcel is { Value: false, requirement.requirementType: GiftBoxOpener.OpeningRequirementType.Free }) is not { } free) return false;
        free.OpenGiftBox();
        Diary.Note("parcel opened", Weight.News);
        return true;
    }

    private bool Hire()
    {
        foreach (Supervisor person in Yard.SupervisorManager!.AllSupervisors)
        {
            if (person.GrowthModule is not { } growth) continue;
            bool isNew = !growth.Unlockable.IsUnlocked.Value;
            if (!Buy(isNew ? growth.UnlockConsumer : growth.UpgradeConsumer)) continue;
            if (isNew) Diary.NoteOnce("manager hired", Weight.News);
            Diary.Note(isNew ? $"{person.Name} hired" : "manager trained", isNew && !Machines.Any(machine => machine.AssociationModule.Supervisor_Production == person) ? Weight.Milestone : Weight.News);
            return true;
        }
        return false;
    }

    private bool BuyMachine()
    {
        foreach (MachineDataCSO machine in Machines)
        {
            if (machine.UnlockModule.IsUnlocked.Value || !machine.UnlockModule.Unlockable.Value || !Buy(machine.UnlockModule.SpendabledConsumer)) continue;
            NoteNew(machine.Name);
            return true;
        }
        return false;
    }

    /// <summary>More workers and vehicles, and what they work with.</summary>
    private bool HireCrew()
    {
        foreach (CommonUpgradable thing in _crews)
        {
            if (thing.Price > Yard.Gold * 0.5 || !thing.CanUpgrade(Yard.Gold) || !thing.upgradeConstraint.Meets(thing.CurrentLevel + 1)) continue;
            Yard.SpendGold(thing.Upgrade());
            if (thing.Name.EndsWith("hired")) Diary.Note($"{thing.displayName}: {thing.CurrentLevel}", Weight.News);
            else Diary.Note(thing.Name);
            return true;
        }
        return false;
    }

    private bool GrowTrees()
    {
        foreach (TreeKind kind in _trees)
        {
            if (kind.Leveling is not { IsAffordable: true, Level.MaxedLevel: false } growth || !kind.Available.Meets) continue;
            foreach (ACostCSO cost in growth.Costs) cost.SpendAttempt();
            growth.Level.LevelUp();
            foreach (Forest2 forest in Forests) forest.SelectTreeKind(_trees.Where(static tree => tree.Unlocked.Meets).MaxBy(static tree => tree.Props!.LogValueProp!.Value)!);
            NoteNew(kind.Name);
            return true;
        }
        return false;
    }

    private bool OpenForest()
    {
        if (Forests.FirstOrDefault(static forest => !forest.IsActive && forest.Unlockable.IsAvailable.Value && Buy(forest.UnlockSpendablesConsumer)) is not { } bought) return false;
        NoteNew(bought.Name);
        return true;
    }

    private bool BuyLevels()
    {
        if (Yard.NextPrestigeInfo is { } next && next.GetCost(Currency.Reputation) <= Yard.GetCurrency(Currency.Reputation)
            && IsNear(next.GetCost(Currency.Gold), SavesForFactory)) return false;
        if (Machines.Any(machine => !machine.UnlockModule.IsUnlocked.Value && machine.UnlockModule.Unlockable.Value
                && IsNear(machine.UnlockModule.UnlockCost_Cash.Value, SavesForMachine))) return false;
        return BuyCheapestLevels();
    }

    private bool BuyFactory()
    {
        if (Yard.NextPrestigeInfo is not { SpendableConsumer.CanSpendAll.Value: true } next) return false;
        (_incomeBefore, _moved) = (Yard.Parameters!.ProcessEarningNoRV.Value, Diary.Played);
        next.SpendToPrestige();
        game.Until(static () => !GameplayStatics.IsInTransition);
        Diary.Note($"factory {Yard.PrestigeIndex}", Weight.Milestone);
        return true;
    }

    private bool GoShopping()
    {
        if (!_features.Single(static feature => feature.Name == "shop").Value) return false;
        foreach (ShopItemChestCSO item in _boxes)
        {
            if (!item.IsOffered || item.CurrentBuyer == null && !item.IsOpenChestMode) continue;
            if (item.Chest.ChestType is ChestType.Village or ChestType.Village_2 && !Yard.VillageManager!.IsAvailable) continue;
            if (item.CurrentBuyer?.CurrencyCost is { Currency: Currency.BizPoint } price && Yard.BizPoint < price.Cost + KeptPoints) continue;
            if (item.CurrentBuyer?.CurrencyCost is { Currency: Currency.VillageCoin } basket && Yard.VillageCoin < basket.Cost + SavedForBridge) continue;
            int opened = item.Chest!.OpenedCount;
            item.AttemptPurchase();
            if (item.Chest.OpenedCount == opened) continue;
            Diary.Note(item.Name, Weight.News);
            return true;
        }
        return false;
    }

    /// <summary>Opens doors, collects, and pays levels and looks of the statue.</summary>
    private bool VisitVillage()
    {
        if (Yard.VillageManager is not { IsAvailable: true } village) return false;
        village.Islands[1].TryUnlock();
        if (village.Islands[1].IsUnlocked) Diary.NoteOnce("second island", Weight.Milestone);
        if (village.GetOfflineResult() is { bonus: >= 1 } away) Yard.AddVillageCoin(away.bonus);
        village.UpdateLastActiveTime();
        foreach (VillageBuilding house in village.OpenHouses)
        {
            if (house.CanCollect) house.CollectCoin();
            if (!house.CanPayLevel) continue;
            house.BuyLevel();
            Diary.Note("level of a house", Weight.News);
            return true;
        }
        if (village.Buildings.FirstOrDefault(static house => house is { IsUnlocked: false, CanUnlock: true, Island.IsUnlocked: true }) is { } waiting)
        {
            waiting.Unlock(true);
            NoteNew($"{waiting.Name} opens");
            return true;
        }
        if (_looks.FirstOrDefault(static look => look is { IsOffered: true, CurrentBuyer.CurrencyCost: { } price } && Yard.VillageCoin >= price.Cost + SavedForBridge) is not { } look) return false;
        look.AttemptPurchase();
        NoteNew($"statue: {look.Name}");
        return true;
    }

    /// <summary>Makes what can be made, wears the rarest, and feeds it what lies there twice.</summary>
    private bool Dress()
    {
        CharacterXItem.CharacterXItem you = Yard.ContentReferencing!.CharacterXItemSystem!.CharacterXItems[0];
        foreach (InventoryItem found in you.Inventory.Items.Where(static item => item.IsNew).ToArray())
        {
            found.SetIsNew(false);
            NoteNew(found.Config.ID);
            if (you.System.RecipeXItemSystem.GetRecipe(found.Config) == null) continue;
            Diary.NoteOnce("first plan", Weight.Milestone);
        }
        foreach (InventoryItem plan in you.Inventory.Items.ToArray())
        {
            if (you.System.RecipeXItemSystem.GetRecipe(plan.Config) is not { } recipe || you.Inventory.GetItemConfigCount(recipe.Result) > 0) continue;
            using CraftItemAttempt attempt = new(recipe, you);
            if (attempt.Craft() != null) return true;
        }
        foreach (IGrouping<EquipmentSlotType, InventoryItem> kind in you.Inventory.Items.Where(static item => item.IsEquippable).ToLookup(static item => item.TargetSlot))
        {
            InventoryItem best = kind.MaxBy(static item => (item.Config.Rarity, item.Item.Level))!;
            if (you.Equipments.IsInventoryItemEquipped(best)) continue;
            you.Equipments.Equip(best);
            return true;
        }
        foreach (EquipmentItem worn in you.Equipments.GetEquippedItems().Where(static worn => worn.InventoryItem is { IsOutfit: true, Item.IsMaxLevel: false }))
        {
            using UpgradeItemAttempt attempt = new(worn.InventoryItem, you);
            // Plans take up to three of a kind.
            foreach (SelectableInventoryItem spare in attempt.SelectableItems.GroupBy(static entry => entry.Item.Config).SelectMany(static same => same.Skip(3))) spare.Interact();
            if (!attempt.SelectedItems.Any()) continue;
            attempt.Upgrade();
            Diary.Note("clothes improved", Weight.News);
            return true;
        }
        return false;
    }

    private bool BuildHouse()
    {
        ConstructionManager workshop = Yard.ConstructionManager!;
        if (!workshop.SiteModule.IsAvailable) return false;
        if (!workshop.SiteModule.IsOperating)
        {
            workshop.site.OnClick();
            PopupController.Instance!.Container!.Current?.Dismiss(false);
            return false;
        }
        foreach (Blueprint plan in workshop.blueprints.Blueprints.Where(static plan => plan.CanUnlockOrUpgrade))
        {
            plan.UnlockOrUpgrade();
            Diary.Note($"plan of {plan.analyticsName}, level {plan.CurrentLevel}", Weight.Milestone);
        }
        foreach (Construction house in workshop.ConstructionsModule.Constructions.ToArray())
        {
            house.PayParts();
            // Only diamonds help soon.
            if (MissingMaterials.Contains(ResourceType.Glass) && workshop.ResourceExchanger!.GetOffer(workshop.ResourceModule, house.NextPart!.GetCosts()) is { IsEnough: true } offer)
                workshop.ResourceExchanger.TryBuy(workshop.ResourceModule, offer, "glass");
            if (!house.IsCompleted) continue;
            house.Ship();
            Diary.NoteOnce("house built", Weight.News);
            NoteNew($"{house.Blueprint.analyticsName} built");
            return true;
        }
        if (workshop.ConstructionsModule.Constructions.Count > 0 || workshop.OrderModule.Orders.FirstOrDefault() is not { } any) return false;
        if (workshop.OrderModule.Orders.Where(static order => order.Blueprint.IsUnlocked).MaxBy(static order => order.GetRewardValue(RewardType.Reputation)) is not { } best)
        {
            any.Reject();
            return true;
        }
        best.Accept();
        Diary.Note("house ordered");
        return true;
    }

    private bool IsNear(double? price, double seconds) => price <= Yard.Gold + seconds * _income;

    /// <summary>A milestone the first time, and then still more than one level of many.</summary>
    private void NoteNew(string what)
    {
        if (!Diary.NoteOnce(what, Weight.Milestone)) Diary.Note(what, Weight.News);
    }
}
