/*
 * Checks that progress outlasts a sudden end of the game. Some tests kill a real process that
 * SavingProgram started; the others play in this process, gather states of the disk while the game
 * saves, and go on from each of them through PlayerRun.Kill and Start. Deeds lists the actions
 * with what they need beforehand, Watch and Pay catch the disk states, and Play lets the disk keep
 * up. Describe and DescribeBought turn the player's belongings into text, so that before, after
 * and found can be compared as wholes.
 */
using System.Diagnostics;
using BoardGame.RollDice;
using Brackwen.MachineFeatureV2;
using Brackwen.OrderFeature;
using BrackwenTreeSystem;
using CharacterXItem;
using Engine;
using Game.Tests.Factory;
using GameFrameworkV1;
using ItemCrafting;
using OstrelExtra.Composition;
using PiggyBank_v3;
using SandwichOffer;
using Shop;
using Varrow;

namespace Game.Tests.Runtime;

/// <summary>Nobody warns a game of its end: the battery is empty, the system wants the memory.</summary>
[Trait("Time", "long")]
public class KillTests
{
    private static readonly DateTime Noon = new(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// A lower bound, not an exact count: it is only checked between players, so each player goes
    /// through all deeds even when the number is reached early.
    /// </summary>
    private static readonly int Kills = int.Parse(Environment.GetEnvironmentVariable("KILLS") ?? "20");

    /// <summary>
    /// Searched at each use, since every Start after a kill loads the game anew and an object kept
    /// from before would show the old state.
    /// </summary>
    private static MachineDataCSO Saw => WholeGame.Main.ContentReferencing.MachineSystem.allMachines.Find(static machine => machine.Name == "square-deal")!;

    private static ChestCSO Toolboxes =>
        ContentSearch.All<ShopItemChestCSO>().Single(static item => item.Name == "free-toolbox").Chest;

    [Fact]
    public void Killed_fifty_times_while_saving_the_game_goes_on_from_a_whole_state()
    {
        // Ten games with five kills each make the fifty. This Kills hides the static one, so the
        // KILLS variable has no effect here.
        const int Games = 10, Kills = 5;
        Parallel.For(0, Games, new ParallelOptions { MaxDegreeOfParallelism = 5 }, static _ =>
        {
            string folder = TestFolder.New();
            int safe = 0;
            for (int i = 0; i < Kills; i++) safe = PlayAndKill(folder, safe, Random.Shared.Next(1, 20));
            // Asks for no new states and only checks what is found, as the fifth kill would
            // otherwise go unchecked.
            PlayAndKill(folder, safe, 0);
        });
    }

    /// <summary>Else it would play for ever where a run of tests was killed.</summary>
    [Fact]
    public void The_program_that_saves_ends_with_whoever_started_it()
    {
        using Process game = SavingProgram.Start(TestFolder.New());
        try
        {
            // Three lines show that the program is up and saving before its input closes, which is
            // the sign that its starter is gone.
            for (int i = 0; i < 3; i++) Assert.NotNull(game.StandardOutput.ReadLine());
            game.StandardInput.Close();
            Assert.True(game.WaitForExit(TimeSpan.FromSeconds(20)));
        }
        finally
        {
            // Needed when an assertion fails, or the program would outlive the test.
            game.Kill();
        }
    }

    /// <summary>The kill comes at any moment within two seconds from the deed on. KILLS=1000 tries so many.</summary>
    [Fact]
    public void Whatever_is_bought_claimed_or_opened_outlasts_a_kill_as_a_whole_and_comes_once()
    {
        int kills = 0;
        while (kills < Kills)
        {
            // Another player each time.
            using PlayerRun player = new();
            player.Start(Noon);
            foreach ((string name, Action<PlayerRun>? prepare, Action<PlayerRun> act) in Deeds)
            {
                prepare?.Invoke(player);
                // What was prepared must reach the disk before the state is described. Otherwise a
                // kill would take the preparation too, and the state found would be neither before
                // nor after.
                Play(player, 3);
                string before = Describe();
                List<DiskState> moments = Watch(player, () =>
                {
                    act(player);
                    Play(player, 2);
                });
                string after = Describe();
                // A deed that leaves no trace in the description would pass every check below
                // without proving anything.
                Assert.NotEqual(before, after);

                // Turns true at the first restart that finds the deed done, and stays so. Found
                // states of before, before, after, after pass; before, after, before fails at the
                // third, and a half-done state fails anywhere. The last moment must show the deed,
                // as two seconds of play were enough to save it.
                bool isSafe = false;
                for (int i = 0; i < moments.Count; i++, kills++)
                {
                    player.Kill(moments[i]);
                    player.Start(Noon);
                    Play(player, 1);
                    string found = Describe();
                    // What one kill has spared, no later one may take: the shop has been told that the player got it.
                    isSafe |= found == after || i == moments.Count - 1;
                    Assert.True(found == (isSafe ? after : before), $"{name}, {i + 1} of {moments.Count}, after {kills} kills:\n{before}\n{after}\n{found}");
                }
            }
        }
    }

    [Fact]
    public void What_was_paid_for_comes_though_the_game_ended_before_it_was_saved()
    {
        using PlayerRun player = new();
        player.Start(Noon);
        WholeGame.Main.Statistics.Count(Brackwen.StatisticsFeature.WorldStatistic.OrdersProcessed, 300);
        foreach ((string product, Action prepare) in new (string, Action)[]
        {
            ("moving_in", static () => { }),
            ("factory_4", static () => WholeGame.Main.SetPrestigeIndex(4)),
            ("monday_3", BeginParts),
            // The thick part comes behind two others.
            ("lunch_3", static () => Lunch.ActiveOffer!.Tiers.Take(2).ToList().ForEach(static bite => bite.Test_Take())),
            ("piglet", FillPig),
        })
        {
            prepare();
            WholeGame.Save();
            Play(player, 3);
            string before = DescribeBought();

            // The game plays on from here without a kill, so after tells what the payment should
            // bring. Then it is thrown back to the moment of payment and must arrive at the same.
            DiskState paid = Pay(player, product);
            Play(player, 2);
            string after = DescribeBought();

            player.Kill(paid);
            player.Start(Noon);
            Play(player, 2);
            Assert.Equal((product, after), (product, DescribeBought()));
            // Without this, a product that brings nothing would pass.
            Assert.NotEqual(before, after);
        }
    }

    /// <summary>The game goes back to the save before, and gets again what the last one held.</summary>
    [Theory]
    [InlineData("data.dat")]
    [InlineData("universe.dat")]
    [InlineData("world-main.dat")]
    public void What_was_paid_for_comes_once_though_the_last_save_is_damaged(string file)
    {
        using PlayerRun player = new();
        player.Start(Noon);
        foreach (string product in (string[])["diamonds_1", "after_creek"])
        {
            // There must be one to go back to.
            for (int i = 0; i < 2; i++)
            {
                WholeGame.Save();
                Play(player, 3);
            }
            string before = Describe();
            List<DiskState> moments = Watch(player, () =>
            {
                Buy(product);
                Play(player, 4);
            });
            string after = Describe();
            Assert.NotEqual(before, after);
            // Once the purchase file on disk names the product, damage to a save may no longer
            // cost the player anything. Until then the purchase must be missing altogether.
            bool isPaid = false;
            for (int i = 0; i < moments.Count; i++)
            {
                player.Kill(moments[i]);
                // Read after the kill has set the disk back and before the start, which may write
                // files itself.
                isPaid |= player.FilePaths.Any(path => path.EndsWith("purchases.json") && File.ReadAllText(path).Contains(product));
                // It may just be on its way.
                if (player.FilePaths.FirstOrDefault(path => Path.GetFileName(path) == file) is { } place) File.WriteAllText(place, "damaged");
                player.Start(Noon);
                Play(player, 3);
                string found = Describe();
                // On a busy machine, the moments in which only the store knew of it may have gone unseen.
                isPaid |= found == after || i == moments.Count - 1;
                Assert.True(found == (isPaid ? after : before), $"{product}, {i + 1} of {moments.Count}, paid: {isPaid}\n{before}\n{after}\n{found}");
            }
        }
    }

    /// <summary>
    /// One player does these from top to bottom, and later ones rest on earlier ones: level
    /// upgrades the saw that the first deed buys, and better house raises the house unlocked just
    /// before. Prepare runs before the disk is watched and Act while it is, so only what Act does
    /// is tested against kills. A new deed must change something that Describe prints.
    /// </summary>
    private static IEnumerable<(string Name, Action<PlayerRun>? Prepare, Action<PlayerRun> Act)> Deeds =>
    [
        ("saw", null, static _ => Saw.UnlockModule.SpendabledConsumer.TrySpend()),
        ("level", static _ => WholeGame.Main.AddGold(1000), static _ => Saw.UpgradeModule.CashIncomeUpgradable.Upgradable.Upgrade()),
        ("diamonds", null, static _ => Buy("diamonds_1")),
        ("offer", null, static _ => Buy("after_creek")),
        // It pays with a box that is opened at once.
        ("mission", static _ => FinishMissions(), static _ => Mission.TryClaim(null)),
        ("order", static _ => FinishOrder(), static _ => Order.Claim()),
        ("toolbox", static _ => Toolboxes.AddChest(1), static player => Toolboxes.OpenChest(out _)),
        ("dice", static _ => GiveDice(), static _ => ThrowEight()),
        ("event", PlayEvent, TakePrizes),
        ("parcel", static _ => BeginParts(), static _ => Buy("monday_3")),
        ("pig", static _ => FillPig(), static _ => Buy("piglet")),
        ("season", ReachLevels, static _ => ClaimLevels()),
        ("clothes", GiveMaterials, static _ => Make()),
        ("better clothes", GiveMaterials, static _ => Improve()),
        ("trees", static _ => FindTreeCards(), static _ => RaiseTrees()),
        ("house", static _ => BuildHouse(), static _ => Cottage.Unlock(true)),
        ("better house", static _ => FillHouse(), static _ => Cottage.BuyLevel()),
        ("factory", static _ => WholeGame.Main.AddGold(4e7), Move),
    ];

    private static SandwichOfferManagerCSO Parcels => WholeGame.Find<SandwichOfferManagerCSO>("monday");

    private static SandwichOfferManagerCSO Lunch => WholeGame.Find<SandwichOfferManagerCSO>("lunch");

    private static PiggyBankV3Manager Pig => WholeGame.Find<PiggyBankV3Manager>("piggy");

    private static RollDiceBoardGameManager Trip => WholeGame.West.Compositions.GetChild<RollDiceBoardGameManager>()!;

    private static CharacterXItem.CharacterXItem You => WholeGame.Main.ContentReferencing.CharacterXItemSystem!.CharacterXItems[0];

    private static Recipe Recipe => You.System.RecipeXItemSystem.GetRecipe(You.System.ItemSystem.GetConfig("plan-springs")!)!;

    private static TreeKindLeveling Trees => WholeGame.Main.Compositions.TreeSystem.TreeKinds.Select(static kind => kind.Leveling).OfType<TreeKindLeveling>().First();

    private static VillageBuilding Cottage => WholeGame.Main.VillageManager!.FirstBuilding!;

    private static Newpass? Season => NewpassMainManager.Instance?.CurrentPass;

    private static WorldGameEvent Creek => WholeGame.West.GameEvent!;

    private static Mission2Data Mission => WholeGame.Main.Mission2Manager.MissionSets.SelectMany(static set => set.MissionDatas).First();

    private static Order Order => ((OrderManager)WholeGame.Main.OrderManager).Orders.First(static order => order.IsForPlayer);

    /// <summary>The third lunch and the third Monday: the boxes of the others may hold diamonds.</summary>
    private static void BeginParts()
    {
        for (int i = 0; i < 3; i++) SandwichOfferDebug.SandwichOfferChangeNextOffer();
        WholeGame.Save();
    }

    private static void FillPig()
    {
        WholeGame.Main.Statistics.Count(Brackwen.StatisticsFeature.WorldStatistic.OrdersProcessed, 300);
        // The two cancel out in the balance, so the diamonds themselves look untouched and only
        // the spending leaves something behind.
        WholeGame.Main.AddDiamond(200);
        WholeGame.Main.SpendDiamond(200);
        WholeGame.Save();
    }

    private static void GiveDice()
    {
        Trip.DiceCount.SetCount(5);
        WholeGame.Save();
    }

    /// <summary>Leads to diamonds.</summary>
    private static void ThrowEight()
    {
        (Trip.Dices[0].DebugForceValue, Trip.Dices[1].DebugForceValue) = (5, 3);
        // The forced 5 and 3 must be set before the roll. They take chance out of it, so the throw
        // always leads to the same field.
        Trip.Roll(RollDiceBoardGameManager.RollType.Dice);
    }

    /// <summary>The prizes are a box, diamonds and nails.</summary>
    private static void ReachLevels(PlayerRun player)
    {
        WholeGame.Main.Statistics.Count(Brackwen.StatisticsFeature.WorldStatistic.OrdersProcessed, 300);
        // There may be no season yet after a start, and the next line relies on one being there.
        player.Until(static () => Season is { IsActive: true });
        Season!.Levels.AddXP(400, null);
        WholeGame.Save();
    }

    private static void ClaimLevels()
    {
        // Takes the levels below the current index, so an index of 3 claims levels 0, 1 and 2, and
        // an index of 0 claims none.
        for (int i = 0; i < Season!.Levels.LevelIndex; i++) Season.Levels.GetLevelData(i).TryClaim(false, WholeGame.Main, null);
        NewpassEnd.OpenChests(WholeGame.Main);
    }

    private static void GiveMaterials(PlayerRun player)
    {
        // Adds one item per unit, so a quantity of 3 makes three separate items.
        foreach (RecipeMaterial material in Recipe.Materials)
            for (int i = 0; i < material.Quantity; i++) You.inventory.AddNewItem(material.specific!);
        WholeGame.Save();
    }

    private static void Make()
    {
        using CraftItemAttempt attempt = new(Recipe, You);
        Assert.NotNull(attempt.Craft());
    }

    private static void Improve()
    {
        using UpgradeItemAttempt attempt = new(You.Inventory.Items[0], You);
        // An item to use up must be chosen before the upgrade. Both lists need at least one entry,
        // or the indexing throws.
        attempt.SelectableItems[0].Interact();
        attempt.Upgrade();
    }

    private static void FindTreeCards()
    {
        // Gives exactly what the next level costs in cards, which RaiseTrees then spends.
        Trees.ReceiveCards(Trees.CardCost.Cost);
        WholeGame.Save();
    }

    /// <summary>They take nothing but cards.</summary>
    private static void RaiseTrees()
    {
        // The costs are paid here one by one, and only then is the level raised.
        foreach (ACostCSO cost in Trees.Costs) cost.SpendAttempt();
        Trees.Level.LevelUp();
    }

    private static void BuildHouse()
    {
        Cottage.ChangeConstructedCount(1);
        WholeGame.Save();
    }

    private static void FillHouse()
    {
        Cottage.AddXP(20);
        WholeGame.Save();
    }

    /// <summary>What it cost is gone with the old factory.</summary>
    private static void Move(PlayerRun player)
    {
        WholeGame.Main.NextPrestigeInfo!.SpendToPrestige();
        // The move takes several frames, so it is played to its end while the disk is watched, and
        // kills can fall in the middle of it.
        player.Until(static () => !GameplayStatics.IsInTransition);
    }

    private static void FinishMissions()
    {
        // Claims mission after mission until square-deal-10 is up. The step of the loop completes
        // each new mission before its name is checked, so that one is left complete but unclaimed,
        // ready for the deed.
        for (Mission.Complete(); Mission.Mission.Name != "square-deal-10"; Mission.Complete()) Mission.TryClaim(null);
    }

    private static void FinishOrder()
    {
        // An order is accepted first and then filled with its whole amount, which leaves only the
        // claim to the deed.
        Order.Accept();
        Order.Fulfill(Order.amount);
    }

    /// <summary>It was over the day before.</summary>
    private static void PlayEvent(PlayerRun player)
    {
        // The event is joined with the clock three days back. Setting it to noon and fetching
        // again then makes the event end, so the order of clock, fetch and wait matters. The clock
        // must finish at noon, the time at which each restart begins.
        WallClock.UtcNow = Noon.AddDays(-3);
        GameEventController.Current!.FirstGameFetch();
        player.Until(static () => Creek.IsServerEvent);
        Creek.TryJoin(null, null);
        player.Until(static () => Creek.LiveData.HasJoined);
        // Later prizes are drawn when they come.
        WholeGame.West.AddGold(7e5);
        WallClock.UtcNow = Noon;
        GameEventController.Current.FirstGameFetch();
        player.Until(static () => Creek.LiveData.HasEnded);
    }

    private static void TakePrizes(PlayerRun player)
    {
        bool isOver = false;
        // The answer comes through a callback, so frames have to run until it has arrived.
        Creek.TryRedeem((_, _) => isOver = true, null);
        player.Until(() => isOver);
    }

    /// <returns>What was on disk when the store had the money, and the game had saved nothing of it.</returns>
    private static DiskState Pay(PlayerRun player, string product)
    {
        Store.Instance.Purchase(product);
        DiskState idle = player.ReadDisk()!;
        // The reader is queued before the dialog is answered and holds up the saves queued after
        // it. It lets go at the first disk state that differs from idle, which can then only come
        // from the store. A read that gives null is simply tried again.
        DiskState? paid = null;
        // The game saves behind it.
        Task reading = Files.WriteInBackground(() => SpinWait.SpinUntil(() => (paid = player.ReadDisk()) is { } state && !state.Is(idle)));
        Assert.Single(Device.Dialogs).Answer(0);
        reading.Wait();
        return paid!;
    }

    private static void Buy(string product)
    {
        // The purchase waits for its dialog, and exactly one must be open for the answer to reach
        // the right one.
        Store.Instance.Purchase(product);
        Assert.Single(Device.Dialogs).Answer(0);
    }

    /// <summary>All that the player has but coins, which come all the time. Whose cards they are is chance, and may be drawn again.</summary>
    private static string Describe()
    {
        // Amounts of zero are left out, and event worlds do not count. All cards are added up
        // under one name, so 3 of one kind and 4 of another read as 7 cards, however they were
        // drawn.
        IEnumerable<string> purse = GameplayStatics.GameDomain!.GetAllAssetContents()
            .Where(static content => content is IResource { Amount.Value: not 0 } && content.GlobalContentId != "yard/cash"
                && content is not AssetContent { WorldIfAny.IsEventWorld: true })
            .GroupBy(static content => content.GlobalContentId.StartsWith("cards of ") ? "cards" : content.GlobalContentId,
            static content => ((IResource)content).Amount.Value)
            .Select(static same => $"{same.Key} {same.Sum()}");
        return $"factory {WholeGame.Main.PrestigeIndex}, saw {Saw.UnlockModule.IsUnlocked.Value}, level {Saw.UpgradeModule.CashIncomeUpgradable.CurrentLevel}, "
            + $"{Store.Purchases.Values.Sum()} bought, {WholeGame.Main.Statistics.TotalChestOpened} opened, {Mission.Mission.Name} is next, "
            + $"{You.Inventory.Items.Count} things to wear, {You.Inventory.Items.Sum(static thing => thing.Item.AddedXP)} better, "
            + $"trees {Trees.Level.NumberValue} with {Trees.CardCount.CurrentValue} cards, house {Cottage.CurrentLevel} with {Cottage.XP}, "
            + $"{WholeGame.Main.Statistics.TotalOrderProcessed} orders, {Trip.DiceCount.Value} dice, {string.Join(", ", purse)}";
    }

    /// <summary>What the store and offers have brought. Boxes count, open or not.</summary>
    private static string DescribeBought()
    {
        // Opened and unopened boxes are added together, so two opened and one waiting equal three
        // opened. When a box is opened may differ after a restart, but not how many there are.
        int unopened = ContentSearch.All<ChestCSO>().Sum(static box => box.UnopenedCount);
        return $"{Store.Purchases.Values.Sum()} bought, {WholeGame.Main.Diamond} diamonds, "
            + $"{WholeGame.Main.Statistics.TotalChestOpened + unopened} boxes, "
            + $"{CountTaken(Parcels)} parcels, {CountTaken(Lunch)} bites, {Pig.Accumulated} in the pig";
    }

    /// <summary>
    /// Null when no offer is active, which prints as nothing and so differs from an offer with none
    /// taken.
    /// </summary>
    private static int? CountTaken(SandwichOfferManagerCSO parts) => parts.ActiveOffer?.Tiers.Count(static part => part.Bought);

    private static void Play(PlayerRun player, int seconds)
    {
        // Game seconds pass much faster than real ones. Waiting for an empty job queued behind the
        // pending writes keeps the game from running ahead of them; zero seconds do nothing.
        for (; seconds > 0; seconds--)
        {
            player.Play(1);
            // The disk keeps pace, as it does where seconds are not over at once.
            Files.WriteInBackground(static () => { }).Wait();
        }
    }

    /// <returns>What was on disk meanwhile, each time that it had changed.</returns>
    private static List<DiskState> Watch(PlayerRun player, Action action)
    {
        // Only the watching task touches the list until it has been waited for, so no lock is
        // needed.
        List<DiskState> moments = [];
        using CancellationTokenSource end = new();
        Task watching = Task.Run(() =>
        {
            while (true)
            {
                // Asked before the disk is read, so that one full read follows the end of the
                // action and its last state is not missed. If that read gives null, the loop goes
                // on until one succeeds. A state is compared only with the one before it, so one
                // that returns later is listed again.
                bool isOver = end.IsCancellationRequested;
                if (player.ReadDisk() is not { } state) continue;
                if (!state.Is(moments.LastOrDefault())) moments.Add(state);
                if (isOver) return;
            }
        });
        action();
        end.Cancel();
        watching.Wait();
        return moments;
    }

    /// <summary>Lets a program save a few states after another and kills it at some moment of the next.</summary>
    /// <returns>The last state that it called safe.</returns>
    private static int PlayAndKill(string folder, int safe, int states)
    {
        using Process game = SavingProgram.Start(folder);
        try
        {
            int found = int.Parse(game.StandardOutput.ReadLine()!);
            // More than safe may be found, as a kill can fall between saving a state and reporting
            // it. Less means that a state already called safe was lost.
            Assert.True(found >= safe, $"State {safe} was safe, but {found} was found.");
            for (int i = 0; i < states; i++) safe = int.Parse(game.StandardOutput.ReadLine()!);
            // Zero to nine milliseconds, so that the kill falls at changing points of the next
            // save.
            Thread.Sleep(Random.Shared.Next(10));
        }
        finally
        {
            game.Kill();
        }
        // States reported just before the kill may still be in the pipe and count as safe too:
        // with 7 read and 8 and 9 waiting, the result is 9. The empty piece after the last line
        // break does not parse and is skipped.
        foreach (string line in game.StandardOutput.ReadToEnd().Split('\n'))
            if (int.TryParse(line, out int state)) safe = Math.Max(safe, state);
        // Kill only asks for the end, and the next program uses the same folder, so this one must
        // be gone first.
        game.WaitForExit();
        return safe;
    }
}
