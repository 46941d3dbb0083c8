/*
 * Drives one automated player through the running game for tests and writes what happens into a
 * diary. LookAround only observes: it notes what has opened and measures standstills and how long
 * a new factory takes to pay more. DoOneThing tries its actions in a fixed order of importance and
 * stops at the first that returns true, so that order is the player's strategy. The two halves
 * share state: BuyFactory stores the old income and the moment of the move, and MeasureWork waits
 * for a higher income to close that measurement. Several helpers act and still return false, which
 * leaves the turn free for a later action.
 */
using Brackwen.ForestFeature;
using Brackwen.MachineFeatureV2;
using Brackwen.OrderFeature;
using Brackwen.PrestigeFeature;
using Brackwen.StatisticsFeature;
using Brackwen.StorageFeature;
using Brackwen.TransportFeature;
using BrackwenTreeSystem;
using CharacterXItem;
using Engine;
using Game.Tests.Factory;
using GameEvent_2024;
using GameFrameworkV1;
using GenericEvent;
using OrderFever;
using OstrelExtra.Composition;
using PowerUp_2024;
using SandwichOffer;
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
internal sealed class ScriptedPlayer(WholeGame game, bool watchesVideos = false, bool isSlow = false) : WorldPlayer(game, WholeGame.Main, new())
{
    private const double SavesForFactory = 120, LongIdleness = 60;

    /// <summary>
    /// A visit whose diary counts fewer level notes than this gets a complaint when the player
    /// leaves: 2 is complained about, 3 is not.
    /// </summary>
    private const int FewLevels = 3;

    /// <summary>Seconds for which a slow player leaves offers waiting.</summary>
    private const int OrderDelay = 25;

    /// <summary>Business points that the player keeps, to train managers with.</summary>
    private const double KeptPoints = 150;

    /// <summary>They bring the cards that managers learn from, plans of houses, and kinds of trees.</summary>
    private readonly ShopItemChestCSO[] _boxes = [.. Contents<ShopItemChestCSO>()
        .Where(static item => item.Name is "free-toolbox" or "golden-toolbox" or "briefcase" or "builders-bag" or "plan-tube"
            or "seeds" or "snack" or "picnic-basket" or "beach-basket" or "paper-bag" or "thanks")];

    private readonly ShopItemStatueCSO[] _looks = [.. Contents<ShopItemStatueCSO>()];

    private readonly TreeKind[] _trees = [.. Contents<TreeKind>()];

    /// <summary>
    /// GoShopping picks one of these by the asset's own Name and with Single, so exactly one loaded
    /// group must be called "shop".
    /// </summary>
    private readonly ConditionGroupCSO[] _features = [.. new[] { "managers", "boosts", "shop", "workshop", "village", "clothes" }
        .Select(static name => Assets.Load<ConditionGroupCSO>($"game/yard/features#{name}")!)];

    private readonly SandwichOfferManagerCSO[] _offers = [.. Contents<SandwichOfferManagerCSO>()];

    private readonly ContestManagerCSO[] _contests = [.. Contents<ContestManagerCSO>()];

    /// <summary>
    /// Single throws at construction unless the content holds exactly one such manager.
    /// </summary>
    private readonly SpecialDeliveryManager _parcels = Contents<SpecialDeliveryManager>().Single();

    /// <summary>
    /// _atHome counts calls of LookAround and is not reset here. _moved is its value at the last
    /// move, and _incomeBefore the income at that time, where 0 means that no comparison is
    /// running. _idle counts looks in a row without a finished package, and _mostCoins is the peak
    /// since the last factory.
    /// </summary>
    private double _atHome, _incomeBefore, _moved, _made, _idle, _mostCoins;
    private long _boxesOpened;
    /// <summary>
    /// _stages is the number of finished workshop stages already noted. The other three are the
    /// waiting counters that SeesTo keeps, one for each kind of thing a slow player puts off;
    /// sharing one would mix up their delays.
    /// </summary>
    private int _stages, _offered, _unpaid, _asleep;
    /// <summary>
    /// Set when the last accepted order paid in resources; the next choice then ignores what the
    /// house is missing.
    /// </summary>
    private bool _gotMaterials;

    /// <summary>
    /// Built on first use and kept. It holds functions instead of amounts, so each reading asks for
    /// the current value in the yard.
    /// </summary>
    public PlayerPurse Purse => field ??= new(Diary,
    [
        .. new[] { CurrencyType_2025.Diamond, CurrencyType_2025.BizPoint, CurrencyType_2025.Reputation, CurrencyType_2025.VillageCoin, CurrencyType_2025.Gear }
            .Select(static type => ($"{type}", (Func<double>)(() => Yard.ContentReferencing.GetCurrency(type)!.Amount.Value))),
        .. new[] { ResourceType.Nail, ResourceType.Paint, ResourceType.Glass }
            .Select(static type => ($"{type}", (Func<double>)(() => Yard.ConstructionManager!.ResourceModule.GetResourceAmount(type)))),
    ]);

    /// <summary>The player serves customers, and buys nothing.</summary>
    public bool OnlySells { get; set; }

    /// <summary>Factories that the player builds on a certain day, whatever they cost: then the diary says what they may cost to be built that day.</summary>
    public IReadOnlyDictionary<int, double> Plan { get; init; } = new Dictionary<int, double>();

    /// <summary>Seconds of play until the machines of a new factory paid more than those of the one before.</summary>
    public double LongestReturn { get; private set; }

    /// <summary>Seconds in which no machine finished anything.</summary>
    public double LongestStandstill { get; private set; }

    private static World Yard => WholeGame.Main;

    /// <summary>Village coins that the player keeps until the bridge stands.</summary>
    private static double SavedForBridge => Yard.VillageManager!.Islands[1] is { IsUnlocked: false } next ? next.UnlockCost.amount : 0;

    /// <summary>What the player saves for the next better plan, if the pieces of one are all there.</summary>
    private static BlueprintInfo.UpgradeCost SavedForPlan => Yard.ConstructionManager!.blueprints.Blueprints
        .Where(static plan => plan is { IsUnlocked: true, HasAllPieces: true, MaxUpgraded: false })
        .Select(static plan => plan.CurrentUpgradeCost).DefaultIfEmpty().MinBy(static cost => cost.biz);

    private static IReadOnlyList<Forest2> Forests => Yard.OutdoorManager!.ForestGroupData!.ForestDatas;

    /// <summary>What the house still needs that is being built.</summary>
    private static IEnumerable<ResourceType> MissingMaterials => Yard.ConstructionManager!.ConstructionsModule.Constructions
        .SelectMany(static house => house.NextPart?.GetCosts() ?? [])
        .Where(static cost => cost.Amount > Yard.ConstructionManager.ResourceModule.GetResourceAmount(cost.Resource)).Select(static cost => cost.Resource);

    /// <summary>The coins for the next factory are there.</summary>
    protected override bool SavesGears => Yard.NextPrestigeInfo is { } next && !LacksOnlyCoins(next) && Yard.Gold >= next.GetCost(Currency.Gold);

    public override void Leave(double hours)
    {
        // The visit is judged and the progress noted before the base call, while the diary and the
        // yard still describe the visit that is ending. The video for double speed comes after it.
        if (Diary.CountNow("level") is < FewLevels and var levels) Diary.Complain($"a visit with {levels} levels");
        if (Yard.NextPrestigeInfo is { } next) Diary.NoteBar(next.Progress.Value);
        base.Leave(hours);
        if (watchesVideos) Contents<PowerUpAdsCSO>().First(static video => video.Name == "speed-video").OnAdWatched();
    }

    protected override void LookAround()
    {
        NoteWhatOpens();
        NoteMachines();
        NoteBoxes();
        Purse.Look();
        MeasureWork();
    }

    private void NoteWhatOpens()
    {
        foreach (ConditionGroupCSO feature in _features)
            if (feature.Value) Diary.NoteOnce($"{feature.Name} opens", Weight.Milestone);
        if (_parcels.availableCondition.Value) Diary.NoteOnce("parcels open", Weight.Milestone);
        foreach (ContestManagerCSO contest in _contests)
        {
            // The number of finished contests is part of the text, so each new round is noted
            // again: the first is "name 1", and once it is completed the next is "name 2".
            string name = $"{contest.Name} {contest.CompletedEventCount + 1}";
            if (contest.Value) Diary.NoteOnce(name, Weight.Milestone);
            if (contest.CurrentInstance is OrderFeverEventInstance { ReachedCount: > 0 } stars)
                Diary.NoteOnce($"{name}: prize {stars.ReachedCount}", Weight.Milestone);
        }
        foreach (Mission2Set set in Yard.Mission2Manager.MissionSets)
            if (set.IsAvailable) Diary.NoteOnce($"goals: {set.SetID}", Weight.Milestone);
        foreach (TutorialStep lesson in Contents<TutorialStep>())
            if (lesson.IsShowing) Diary.NoteOnce($"lesson {lesson.Name}", Weight.Told);
        if (Orders.SellingStorageSupervisor?.StorageEffect.CanAutoOrder?.Value == true) Diary.NoteOnce("orders accept themselves", Weight.Milestone);
        // The new count is stored while the text is built. If two stages finish between looks,
        // going from 1 to 3, there is a single note, for stage 3.
        if (Yard.ConstructionManager!.site.constructionStages.Count(static stage => stage.IsCompleted) is var stages && stages > _stages)
            Diary.Note($"workshop stage {_stages = stages}", Weight.Milestone);
    }

    private void NoteMachines()
    {
        foreach (MachineDataCSO machine in Machines)
        {
            // Index 0 is the look a machine starts with and is skipped. Looks are written counting
            // from 1, so index 1 gives "look 2" as news and index 2 gives "look 3" as a milestone.
            if (machine.UpgradeModule.MachineEvolveObject.CurrentEvolveIndex is not (> 0 and var look)) continue;
            Diary.NoteOnce("machine evolved", Weight.Milestone);
            Diary.NoteOnce($"{machine.Name} look {look + 1}", look == 2 ? Weight.Milestone : Weight.News);
        }
    }

    private void NoteBoxes()
    {
        // Compares the running total with the one last seen, so several boxes opened between two
        // looks give one note.
        long opened = Yard.Statistics.TotalChestOpened;
        if (opened <= _boxesOpened) return;
        _boxesOpened = opened;
        Diary.Note("box opened", Weight.News);
    }

    /// <summary>Looks for how long nothing is finished, and when a new factory pays more than the one before.</summary>
    private void MeasureWork()
    {
        _atHome++;
        // Must come before _made is renewed in the next statement, or the two would be equal at
        // each look and the yard would seem to stand still.
        _idle = Yard.Statistics[WorldStatistic.PackagesProduced] == _made ? _idle + 1 : 0;
        _made = Yard.Statistics[WorldStatistic.PackagesProduced];
        LongestStandstill = Math.Max(LongestStandstill, _idle);
        // Tests for equality, so one standstill brings one complaint, at the 60th look, however
        // long it goes on.
        if (_idle == LongIdleness) Diary.Complain($"no machine has finished anything for a minute. {DescribeYard()}");
        double income = Yard.Parameters.ProcessEarningNoRV.Value;
        // Goes on only while a move is being measured and the new machines earn more than the old
        // ones did. With an old income of 500, a move at 1000 and the first higher income at 1300,
        // the return took 300; clearing _incomeBefore then ends the measurement.
        if (_incomeBefore <= 0 || income <= _incomeBefore) return;
        LongestReturn = Math.Max(LongestReturn, _atHome - _moved);
        _incomeBefore = 0;
    }

    /// <summary>
    /// The &amp;&amp; binds tighter than the ||, so the wait of 20 holds back ClaimOrder alone, and
    /// the chain moves on to the other actions meanwhile. A player who only sells claims without
    /// that wait. An action further down is reached only on turns when all before it returned
    /// false, and its waiting counter advances only then.
    /// </summary>
    protected override bool DoOneThing() => OnlySells ? ClaimOrder() || AcceptOrder() || WakeDriver() :
        SeesTo(DoneOrder != null, ref _unpaid, 20) && ClaimOrder() || ClaimMission() || ClaimSeason() || OpenParcel() || TakeFreePart()
        || Hire() || BuyFactory() || BuyMachine() || AcceptOrder() || WakeDriver()
        || HireCrew() || OpenForest() || GrowTrees() || BuildHouse() || VisitVillage() || Dress() || GoShopping() || SaveOrBuyLevels();

    protected override void TakeNightPay(OfflineResult night)
    {
        if (watchesVideos) Yard.AddGold(night.bonus);
    }

    /// <summary>Takes what lies in it.</summary>
    protected override void Close(Popup popup)
    {
        // The order of the tests matters: an event popup that is both late and over is handled as
        // late. Popups that match none of the cases go to the base class.
        if (popup is CharacterXItemTutorialPopup bag) bag.OnClaimPressed();
        else if (popup is EventPopup_2024 { IsLate: true } late) late.OnTakePressed();
        else if (popup is EventPopup_2024 { IsOver: true } over)
            TakePrizes(over.end, over.Object.GetInChildren<WorldGameEventView2_Buttons>()!.OnCollectPressed);
        else base.Close(popup);
    }

    private static string DescribeYard() => $"Logs: {Describe(Yard.GetRawLogSet()!.Storages)}. To sell: {Describe(Yard.GetSellableStorages())}";

    private static string Describe(IEnumerable<IStorage2> storages) =>
        string.Join(", ", storages.Select(static storage => $"{storage.FilledVolume:0} of {storage.MaxVolume:0}"));

    private bool WakeDriver()
    {
        // Factory fleets come before forest fleets in the search, and one driver is woken in a
        // turn.
        ITransport2Group? tired = Yard.GetAllFactoryTransportGroups().Concat(Yard.ContentReferencing.GetForestTransportGroups())
            .FirstOrDefault(static fleet => !fleet.ManagementModule.IsAwake);
        // Called even when nobody sleeps, because that is what sets the counter back to 0. A true
        // result means that tired is not null.
        if (!SeesTo(tired != null, ref _asleep, 60)) return false;
        tired!.ManagementModule.ResetAwakeEnergy(byPlayer: true);
        Diary.Note("driver woken");
        return true;
    }

    /// <summary>At once, or when a slow player has let it wait.</summary>
    private bool SeesTo(bool waits, ref int waited, int seconds)
    {
        // Counts calls in a row in which something waits. With a limit of 20, a slow player acts
        // at the 21st call, any other player at the first. Acting does not clear the count, only a
        // call with nothing waiting does, so a second sleeping driver is woken without a new
        // delay.
        waited = waits ? waited + 1 : 0;
        return waits && (!isSlow || waited > seconds);
    }

    private bool AcceptOrder()
    {
        // An order for construction is accepted in passing: it does not end the turn and does not
        // wait for a slow player.
        if (Orders.Orders.FirstOrDefault(static order => order is { IsForConstruction: true, isAccepted: false }) is { } wood) wood.Accept();
        Order[] offers = [.. Orders.Orders.Where(static order => order.IsForPlayer)];
        // The player has one accepted order at a time. The test also ensures that offers is not
        // empty, which the choice below relies on.
        if (!SeesTo(offers.Length > 0 && !offers.Any(static order => order.isAccepted), ref _offered, OrderDelay)) return false;
        // A toolbox, if there is one; else in turns: something for the house, then gears for the machines.
        ResourceType[] wanted = _gotMaterials ? [] : [.. MissingMaterials];
        // Tuples compare from the left, and false is less than true. A special order beats the
        // rest; then one that pays a missing material beats one with three custom rewards and a
        // larger amount; the amount decides only when all else is equal.
        Order chosen = offers.MaxBy(order => (order.isSpecial, order.IsResourceRewarding && wanted.Contains(order.GetRewardResourceType()),
            order.CustomRewardsHandler.GetCustomRewards().Count, order.amount))!;
        _gotMaterials = chosen.IsResourceRewarding;
        chosen.Accept();
        Diary.Note("order accepted");
        return true;
    }

    /// <summary>Every other goal, and all that the levels bring.</summary>
    private bool ClaimSeason()
    {
        if (NewpassMainManager.Instance?.CurrentPass is not { IsActive: true } season) return false;
        // Runs through all levels reached so far at each call and leaves it to NoteOnce to drop
        // repeats, so levels gained several at once are each noted. Levels 5, 10 and so on count
        // as milestones.
        for (int level = 1; level <= season.Levels.LevelIndex; level++)
            Diary.NoteOnce($"{season.nameID} level {level}", level % 5 == 0 ? Weight.Milestone : Weight.News);
        Mission2Set goals = season.Missions!.MissionSets[0];
        // Takes claimable goals at even positions in the list, 0, 2, 4, and leaves the odd ones
        // unclaimed. A goal that is not in the list has index -1, whose remainder is -1, so it is
        // left out too.
        if (goals.MissionDatas.FirstOrDefault(goal => goal.IsClaimable && goals.missions.IndexOf(goal.Mission) % 2 == 0) is { } goal)
        {
            goal.TryClaim(null);
            Diary.Note($"season goal {goal.Mission.Name}", Weight.News);
            return true;
        }
        // Levels are numbered from 0 here but from 1 in the notes above. The first reward that can
        // be claimed ends the turn, and the rest follow on later turns.
        for (int i = 0; i < season.Levels.LevelIndex; i++)
            if (season.Levels.GetLevelData(i).TryClaim(false, Yard, null)) return true;
        return false;
    }

    /// <summary>Of lunch, and of what comes on Mondays.</summary>
    private bool TakeFreePart()
    {
        if (_offers.FirstOrDefault(static offer => offer.Next?.CurrentBuyer?.RequirementType == BuyingRequirementType.Free) is not { } offer) return false;
        offer.Next!.AttemptPurchase();
        Diary.Note($"free part of {offer.Name}", Weight.News);
        return true;
    }

    private bool OpenParcel()
    {
        if (!_parcels.availableCondition.Value) return false;
        // The reward for a level goes before opening another parcel. Of the parcels, only those
        // that ask for nothing are opened.
        if (_parcels.levelUpRewardClaimer.claimable.Value)
        {
            _parcels.levelUpRewardClaimer.ClaimLevelUpReward();
            Diary.Note($"parcels of level {_parcels.level.Level}", Weight.Milestone);
            return true;
        }
        GiftBoxOpener? free = _parcels.GiftOpeners.FirstOrDefault(static parcel =>
            parcel is { Value: false, requirement.requirementType: GiftBoxOpener.OpeningRequirementType.Free });
        if (free == null) return false;
        free.OpenGiftBox();
        Diary.Note("parcel opened", Weight.News);
        return true;
    }

    private bool GrowTrees()
    {
        foreach (TreeKind kind in _trees)
        {
            // Takes the first kind in the list that can be paid, not the cheapest. The results of
            // the spending below are not looked at, so IsAffordable has to be checked here for all
            // the costs together.
            if (kind.Leveling is not { IsAffordable: true, Level.MaxedLevel: false } growth || !kind.Available.Meets) continue;
            foreach (ACostCSO cost in growth.Costs) cost.SpendAttempt();
            growth.Level.LevelUp();
            // Chosen after the level is paid, so that a change in what is unlocked or in value
            // counts at once. All forests get the same kind, the most valuable one unlocked, and
            // at least one must be unlocked.
            foreach (Forest2 forest in Forests)
                forest.SelectTreeKind(_trees.Where(static tree => tree.Unlocked.Meets).MaxBy(static tree => tree.Props.LogValueProp.Value)!);
            NoteNew(kind.Name);
            return true;
        }
        return false;
    }

    private bool OpenForest()
    {
        // The purchase happens inside the search: Buy is tried on each available closed forest
        // until one succeeds, so at most one is opened in a turn.
        if (Forests.FirstOrDefault(static forest =>
            !forest.IsActive && forest.Unlockable.IsAvailable.Value && Buy(forest.UnlockSpendablesConsumer)) is not { } bought) return false;
        NoteNew(bought.Name);
        return true;
    }

    private bool SaveOrBuyLevels()
    {
        // Holds back from levels only while coins are the one thing missing and their price is
        // near. For a factory in the Plan there is no need to save, since BuyFactory hands out its
        // coins on the day.
        if (Yard.NextPrestigeInfo is { } next && !Plan.ContainsKey(next.Index) && LacksOnlyCoins(next)
            && IsNear(next.GetCost(Currency.Gold), SavesForFactory)) return false;
        return BuyLevels();
    }

    private bool BuyFactory()
    {
        // Recorded before a planned factory adds its coins below, so the peak in the diary shows
        // what the player had earned without that gift.
        _mostCoins = Math.Max(_mostCoins, Yard.Gold);
        if (Yard.NextPrestigeInfo is not { } next) return false;
        if (Plan.TryGetValue(next.Index, out double day))
        {
            // Coins are given only when nothing else is missing. Otherwise the purchase would fail
            // further down and the full price would be added again on the next turn.
            if (Diary.Day < day || !LacksOnlyCoins(next)) return false;
            Yard.AddGold(next.GetCost(Currency.Gold));
        }
        if (!next.SpendableConsumer.CanSpendAll.Value) return false;
        (_incomeBefore, _moved) = (Yard.Parameters.ProcessEarningNoRV.Value, _atHome);
        // Income and time are stored just before this call, because afterwards the yard's income
        // is that of the new factory.
        next.SpendToPrestige();
        // The game has to run on until the transition is over before the diary reads the new
        // factory's index.
        game.Until(static () => !GameplayStatics.IsInTransition);
        Diary.Note($"factory {Yard.PrestigeIndex}", Weight.Milestone);
        Diary.Note($"had {_mostCoins:0.0e0} coins at most before factory {Yard.PrestigeIndex}", Weight.News);
        _mostCoins = 0;
        return true;
    }

    /// <summary>
    /// Also true when nothing is missing at all, coins included; callers that need to know about
    /// the coins check them separately. Parts that are not resources are not looked at.
    /// </summary>
    private static bool LacksOnlyCoins(Prestige factory) => factory.SpendableConsumer.Spendables.OfType<IResourceSpendable>()
        .All(static part => part.IsSpendable.Value || part.Resource is ICurrency { CurrencyType: CurrencyType_2025.Gold });

    private bool GoShopping()
    {
        if (!_features.Single(static feature => feature.Name == "shop").Value) return false;
        BlueprintInfo.UpgradeCost saved = SavedForPlan;
        foreach (ShopItemChestCSO item in _boxes)
        {
            if (!item.IsOffered || item.CurrentBuyer == null && !item.IsOpenChestMode) continue;
            if (item.Chest.ChestType is ChestType.Village or ChestType.Village_2 && !Yard.VillageManager!.IsAvailable) continue;
            // Something must be left over after paying, either KeptPoints or the price of the next
            // plan, whichever is more. At a price of 100 with 200 saved for a plan it takes 300
            // points; with only 50 saved it takes 250.
            if (item.CurrentBuyer?.CurrencyCost is { Currency: Currency.BizPoint } price
                && Yard.BizPoint < price.Cost + Math.Max(KeptPoints, saved.biz)) continue;
            // Reputation is part of what factories cost, so it goes to boxes only when there is no
            // next factory, and even then the share for the next plan is kept.
            if (item.CurrentBuyer?.CurrencyCost is { Currency: Currency.Reputation } thanks
                && (Yard.NextPrestigeInfo != null || Yard.Reputation < thanks.Cost + saved.repu)) continue;
            if (item.CurrentBuyer?.CurrencyCost is { Currency: Currency.VillageCoin } basket && Yard.VillageCoin < basket.Cost + SavedForBridge) continue;
            // The count before and after the attempt tells whether a box was really opened. If
            // not, the loop tries the next item and the turn is not used up.
            int opened = item.Chest.OpenedCount;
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
        // Tried before anything else is paid for in the village. Once it succeeds, SavedForBridge
        // drops to 0 and the coins kept for it are free for baskets and statues.
        village.Islands[1].TryUnlock();
        if (village.Islands[1].IsUnlocked) Diary.NoteOnce("second island", Weight.Milestone);
        // Read before the last active time is renewed, so that the absence is still there to be
        // paid. A bonus below 1 is not added.
        if (village.GetOfflineResult() is { bonus: >= 1 } away) Yard.AddVillageCoin(away.bonus);
        village.UpdateLastActiveTime();
        // Collecting does not end the turn, but paying a level does, so houses behind the one that
        // was paid are collected from on a later turn.
        foreach (VillageBuilding house in village.OpenHouses)
        {
            if (house.CanCollect) house.CollectCoin();
            if (!house.CanPayLevel) continue;
            house.BuyLevel();
            Diary.Note($"{house.Name} level {house.CurrentLevel}", Weight.Milestone);
            return true;
        }
        if (village.Buildings.FirstOrDefault(static house => house is { IsUnlocked: false, CanUnlock: true, Island.IsUnlocked: true }) is { } waiting)
        {
            waiting.Unlock(true);
            NoteNew($"{waiting.Name} opens");
            return true;
        }
        if (_looks.FirstOrDefault(static look =>
            look is { IsOffered: true, CurrentBuyer.CurrencyCost: { } price } && Yard.VillageCoin >= price.Cost + SavedForBridge) is not { } look) return false;
        look.AttemptPurchase();
        NoteNew($"statue: {look.Name}");
        return true;
    }

    /// <summary>Makes what can be made, wears the rarest, and feeds it what lies there twice.</summary>
    private bool Dress()
    {
        CharacterXItem.CharacterXItem you = Yard.ContentReferencing.CharacterXItemSystem!.CharacterXItems[0];
        NoteThings(you);
        // One success ends the turn. Wearing comes before feeding, so spare things go into what is
        // best and not into something about to be replaced.
        return MakeThing(you) || WearBest(you) || FeedWorn(you);
    }

    private void NoteThings(CharacterXItem.CharacterXItem you)
    {
        // A copy is made first because the loop clears the very flag that the filter reads.
        foreach (InventoryItem found in you.Inventory.Items.Where(static item => item.IsNew).ToArray())
        {
            found.SetIsNew(false);
            NoteNew(found.Config.ID);
            if (you.System.RecipeXItemSystem.GetRecipe(found.Config) == null) continue;
            Diary.NoteOnce("first plan", Weight.Milestone);
        }
    }

    private static bool MakeThing(CharacterXItem.CharacterXItem you)
    {
        foreach (InventoryItem plan in you.Inventory.Items.ToArray())
        {
            // Things without a recipe are not plans. A plan whose result is already in the
            // inventory is skipped, so no second copy is made.
            if (you.System.RecipeXItemSystem.GetRecipe(plan.Config) is not { } recipe || you.Inventory.GetItemConfigCount(recipe.Result) > 0) continue;
            using CraftItemAttempt attempt = new(recipe, you);
            if (attempt.Craft() != null) return true;
        }
        return false;
    }

    private static bool WearBest(CharacterXItem.CharacterXItem you)
    {
        foreach (IGrouping<EquipmentSlotType, InventoryItem> kind in you.Inventory.Items.Where(static item => item.IsEquippable)
            .ToLookup(static item => item.TargetSlot))
        {
            // Rarity decides and level only breaks ties, so a rarer thing at level 1 replaces a
            // commoner one at level 10. If the best is already worn, the next slot is looked at.
            InventoryItem best = kind.MaxBy(static item => (item.Config.Rarity, item.Item.Level))!;
            if (you.Equipments.IsInventoryItemEquipped(best)) continue;
            you.Equipments.Equip(best);
            return true;
        }
        return false;
    }

    private bool FeedWorn(CharacterXItem.CharacterXItem you)
    {
        foreach (EquipmentItem worn in you.Equipments.GetEquippedItems().Where(static worn => worn.InventoryItem is { IsOutfit: true, Item.IsMaxLevel: false }))
        {
            using UpgradeItemAttempt attempt = new(worn.InventoryItem, you);
            // Plans take up to three of a kind.
            foreach (SelectableInventoryItem spare in attempt.SelectableItems.GroupBy(static entry => entry.Item.Config)
                .SelectMany(static same => same.Skip(3)))
                spare.Interact();
            // Only what lies beyond three of a kind was selected above: of five equal things two
            // are used, of three none. With nothing selected, the next worn thing gets its chance.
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
        // A site that is not yet running is clicked, and the popup on top, if there is one, is
        // dismissed. The turn stays free, and building goes on at a later call once the site
        // operates.
        if (!workshop.SiteModule.IsOperating)
        {
            workshop.site.OnClick();
            PopupController.Top?.Dismiss(false);
            return false;
        }
        ImprovePlans(workshop);
        return ShipHouse(workshop) || OrderHouse(workshop);
    }

    private void ImprovePlans(ConstructionManager workshop)
    {
        // Improves as many plans as it can in one call. Only upgrades respect the factory's needs,
        // not unlocking: with 100 reputation, an upgrade for 30 is skipped if the factory asks for
        // 80. Without a next factory the comparison is with null, which is false, so nothing is
        // held back.
        foreach (Blueprint plan in workshop.blueprints.Blueprints.Where(static plan => plan.CanUnlockOrUpgrade))
        {
            // Factories ask for reputation, too.
            if (plan.IsUnlocked && Yard.Reputation - plan.CurrentUpgradeCost.repu < Yard.NextPrestigeInfo?.GetCost(Currency.Reputation)) continue;
            plan.UnlockOrUpgrade();
            Diary.Note($"plan of {plan.analyticsName}, level {plan.CurrentLevel}", Weight.Milestone);
        }
    }

    /// <summary>Pays what the houses need, until one is done.</summary>
    private bool ShipHouse(ConstructionManager workshop)
    {
        foreach (Construction house in workshop.ConstructionsModule.Constructions.ToArray())
        {
            house.PayParts();
            // Only diamonds help soon.
            if (MissingMaterials.Contains(ResourceType.Glass)
                && workshop.ResourceExchanger!.GetOffer(workshop.ResourceModule, house.NextPart!.GetCosts()) is { IsEnough: true } offer)
                workshop.ResourceExchanger.TryBuy(workshop.ResourceModule, offer, "glass");
            // Glass bought just above came after PayParts, so it is put to use at the next call.
            if (!house.IsCompleted) continue;
            house.Ship();
            Diary.NoteOnce("house built", Weight.News);
            NoteNew($"{house.Blueprint.analyticsName} built");
            return true;
        }
        return false;
    }

    private bool OrderHouse(ConstructionManager workshop)
    {
        // Orders a house only when none is being built. ShipHouse relies on this: with a single
        // house, missing glass means that this very house has a next part.
        if (workshop.ConstructionsModule.Constructions.Count > 0 || workshop.OrderModule.Orders.FirstOrDefault() is not { } any) return false;
        if (workshop.OrderModule.Orders.Where(static order => order.Blueprint.IsUnlocked)
            .MaxBy(static order => order.GetRewardValue(RewardType.Reputation)) is not { } best)
        {
            // No offered house has an unlocked plan, so the first order is turned down and the
            // turn ends.
            any.Reject();
            return true;
        }
        best.Accept();
        Diary.Note("house ordered");
        return true;
    }
}
