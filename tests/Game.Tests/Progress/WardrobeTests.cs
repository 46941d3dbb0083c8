using Brackwen;
using CharacterXItem;
using Engine;
using Game.Tests.Factory;
using Game.Tests.Runtime;
using ItemCrafting;
using Items;
using OstrelExtra.Composition;
using Varrow;

namespace Game.Tests.Progress;

/// <summary>What players wear, as the yard has it.</summary>
public sealed class WardrobeTests
{
    private readonly string _folder = TestFolder.New();

    private static CharacterXItemSystem Characters => WholeGame.Main.ContentReferencing.CharacterXItemSystem!;

    private static CharacterXItem.CharacterXItem You => Characters.CharacterXItems[0];

    /// <summary>What all bonuses make of each value that something to wear raises.</summary>
    private static string Help =>
        string.Join(" ", Characters.ItemSystem.Configs.SelectMany(static config => config.Bonuses).Select(static bonus => bonus.EndPoint).Distinct()
        .Select(static endpoint => $"{endpoint.Name}={endpoint.BonusValueCombiner.GetCombinedBonusValue():0.####}"));

    private static string Owned =>
        string.Join(" ", You.Inventory.Items.Select(static item =>
            $"{item.Config.ID}:{item.Item.Level}{(You.Equipments.IsInventoryItemEquipped(item) ? "+" : "")}"));

    [Fact]
    public void The_first_bag_holds_something_that_helps_at_once_and_after_a_restart()
    {
        string worn, owned;
        using (WholeGame game = new(_folder, earns: true))
        {
            Blueprint house = WholeGame.Main.ConstructionManager!.Blueprints!.Blueprints[0];
            Assert.Equal((false, 0), (You.Available.IsAvailable, house.rewards.GetChance(RewardType.ItemChestSmall)));
            string before = Help;
            OpenBag(ChestType.SmallItem);
            InventoryItem found = Assert.Single(You.Inventory.Items);
            Assert.Equal((true, 0.35f, true), (You.Available.IsAvailable, house.rewards.GetChance(RewardType.ItemChestSmall), You.Notification!.HasNoti));
            Assert.Equal(before, Help);
            found.SetIsNew(false);
            You.Equipments.Equip(found);
            (worn, owned) = (Help, Owned);
            Assert.NotEqual(before, worn);
            WholeGame.Save();
        }
        using (WholeGame game = new(_folder, earns: true))
        {
            Assert.Equal((worn, owned, false), (Help, Owned, You.Notification.HasNoti));
            You.Equipments.Unequip(You.Inventory.Items[0]);
            Assert.NotEqual(worn, Help);
            Assert.Empty(WholeGame.Errors);
        }
    }

    [Fact]
    public void Everything_can_be_worn_improved_completed_and_made_once()
    {
        string help, owned;
        using (WholeGame game = new(_folder))
        {
            string naked = Help;

            foreach (ItemConfig config in Characters.ItemSystem.Configs.Where(static config => config.Bonuses.Count > 0))
            {
                InventoryItem thing = You.inventory.AddNewItem(config);
                You.Equipments.Equip(thing);
                string worn = Help;
                Assert.True(worn != naked, $"{config.ID} is not felt");
                if (thing.IsOutfit)
                {
                    Improve(thing);
                    Assert.True(thing.Item.IsMaxLevel && Help != worn, $"{config.ID} gets no better");
                }
                You.Equipments.Unequip(thing);
                Assert.Equal(naked, Help);
            }

            foreach (ItemSet set in Characters.ItemSystem.ItemSets)
            {
                Give(set.Configs.Select(static config => config.ID));
                foreach (ItemConfig config in set.Configs) You.Equipments.Equip(You.Inventory.Items.First(item => item.Config == config));
                Assert.Equal(2, You.BonusEffectApplier.AppliedBonuses.Count(bonus => bonus.Source.SourceObject == set));
            }

            foreach (ItemConfig plan in Characters.ItemSystem.Configs.Where(static config => config.GroupType == ItemGroupType.Blueprint))
            {
                Recipe recipe = Characters.RecipeXItemSystem.GetRecipe(plan)!;
                using CraftItemAttempt attempt = new(recipe, You);
                foreach (RecipeMaterial material in recipe.Materials)
                    for (int i = 0; i < material.Quantity; i++) You.inventory.AddNewItem(material.specific!);
                game.Frame();
                int before = You.Inventory.GetItemConfigCount(recipe.Result);
                Assert.Equal(recipe.Result, attempt.Craft()?.Config);
                Assert.Equal(before + 1, You.Inventory.GetItemConfigCount(recipe.Result));
            }

            (help, owned) = (Help, Owned);
            WholeGame.Save();
            Assert.Empty(WholeGame.Errors);
        }
        using (WholeGame game = new(_folder)) Assert.Equal((help, owned), (Help, Owned));
    }

    /// <summary>Four of a kind, one of them worn, and a plan that takes two.</summary>
    [Fact]
    public void What_a_plan_takes_is_taken_once_and_never_from_the_body()
    {
        using WholeGame game = new();
        Give("hoof-clogs", "clogs", "boots", "boots", "boots", "boots");
        You.Equipments.Equip(You.Inventory.Items[2]);
        You.Inventory.Items[3].Item.AddXP(500);
        using CraftItemAttempt attempt = new(Characters.RecipeXItemSystem.GetRecipe(Find("plan-springs"))!, You);
        Assert.True(attempt.IsCraftable);
        attempt.SelectableItems.First(static entry => entry.IsSelected).Interact();
        Assert.False(attempt.IsCraftable);
        Assert.Null(attempt.Craft());
        attempt.SelectableItems.First(static entry => !entry.IsSelected).Interact();
        Assert.NotNull(attempt.Craft());
        Assert.Null(attempt.Craft());
        game.Frame();
        Assert.Equal((false, "boots:1+ boots:6 springs:1"), (attempt.IsCraftable, Owned));
    }

    [Fact]
    public void Friends_come_once_and_stay()
    {
        using (WholeGame game = new(_folder))
        {
            Give("jeans", "hammer");
            Assert.Equal("jeans:1 hammer:1 woodworm:1", Owned);
            You.Inventory.Items[0].Destroy();
            Give("jeans", "springs", "boxing", "antler-helmet");
            foreach (InventoryItem item in You.Inventory.Items.ToArray()) You.Equipments.Equip(item);
            Assert.EndsWith(" owlet:1", Owned);
            WholeGame.Save();
        }
        using (WholeGame game = new(_folder))
        {
            Assert.Equal("hammer:1+ woodworm:1+ jeans:1+ springs:1+ boxing:1+ antler-helmet:1+ owlet:1", Owned);
            Assert.True(You.CompanionNoti!.HasNoti);
        }
    }

    [Fact]
    public void Whoever_waits_for_several_things_names_them_all()
    {
        using WholeGame game = new();
        CharacterCompanion owlet = You.Companions.Single(static friend => friend.NameID == "owlet");
        CharacterCompanion woodworm = You.Companions.Single(static friend => friend.NameID == "woodworm");
        ConditionGroupCSO both = new() { entries = [new() { boolValue = owlet.UnlockCondition }, new() { boolValue = woodworm.UnlockCondition }] };
        Give("jeans");
        owlet.unlockCondition = both;
        LockedCompanionEntry entry = new(owlet);
        Assert.True(entry.IsAboutWearing);
        Assert.Equal([false, false, false, true, false], entry.Requirements.Select(static one => one.Meet));
    }

    /// <summary>In the scene that tries it out. One hand swings the lasso, and the head nods off.</summary>
    [Fact]
    public void What_is_tried_on_moves_and_is_kept_or_dropped_as_a_whole()
    {
        using GameRun run = new();
        SceneObject[] things = [.. Scenes.Load("clothes")!.Roots];
        OutfitBench bench = things.SelectMany(static thing => thing.GetAllInChildren<OutfitBench>()).Single();
        run.Until(() => bench.previews.CurrentPreview != null);
        CharacterXItem.CharacterXItem who = bench.character;
        TryOn();
        run.Play(0.1);
        CharacterXItemVisual figure = things.SelectMany(static thing => thing.GetAllInChildren<CharacterVisualPreview>()).Single().VisualPreview!.visual;
        figure.PlayAnim("idle");
        Assert.Equal((1, 1), (figure.Avatar!.animator.GetLayerWeight(1), figure.Avatar.animator.GetLayerWeight(2)));

        bench.Drop();
        bench.previews.ApplyPreview();
        Assert.Empty(who.Equipments.GetEquippedItems());
        TryOn();
        bench.previews.ApplyPreview();
        Assert.Equal(["night-cap", "lasso"], who.Equipments.GetEquippedItems().Select(static item => item.Config.ID));
        foreach (IEquipmentSlot slot in bench.previews.CurrentPreview!.Slots) slot.Detach();
        bench.previews.ApplyPreview();
        Assert.Empty(who.Equipments.GetEquippedItems());

        void TryOn()
        {
            foreach (string id in (string[])["lasso", "night-cap"])
                bench.previews.CurrentPreview!.Equip(who.Inventory.Items.First(item => item.Config.ID == id));
        }
    }

    [Fact]
    public void Developers_fill_and_empty_the_wardrobe()
    {
        using WholeGame game = new();
        DebugPanel panel = new("Clothes", new DebugGUI().OnGUI);
        panel.Press("Loot all");
        // Some friends wait for what is worn.
        Assert.All(Characters.ItemSystem.Configs.Except(You.Inventory.Items.Select(static item => item.Config)),
            static config => Assert.Equal(ItemGroupType.Companion, config.GroupType));
        panel.Press("Seen all");
        Assert.DoesNotContain(You.Inventory.Items, static item => item.IsNew);
        panel.Press("Clear all");
        Assert.All(You.Inventory.Items, static item => Assert.Equal(ItemGroupType.Companion, item.Config.GroupType));
        panel.Build();
        panel.Press(panel.Elements.First(static line => line.Text.StartsWith("Equip next")).Text);
        panel.Build();
        Assert.Contains(panel.Elements, static line => line.Text == "Equipments: 1");
        PopupController.Open<InventoryItemInfoPopup>(new InventoryItemInfoAttempt(You.Inventory.Items[^1], You));
        panel.Press("Level +");
        Assert.Equal(2, You.Inventory.Items[^1].Item.Level);
    }

    /// <summary>An older version of the game opens what a newer one has saved, and the other way round.</summary>
    [Fact]
    public void What_the_game_does_not_know_stays_out_of_sight_until_it_does()
    {
        using (WholeGame game = new(_folder))
        {
            Give("vest", "pencil", "boots");
            foreach (InventoryItem item in You.Inventory.Items) You.Equipments.Equip(item);
            WholeGame.Save();
        }
        using (WholeGame game = new(_folder, start: false))
        {
            // Nothing is loaded yet.
            ItemSystem items = Assets.Find<ItemSystem>("items")!;
            ItemConfig pencil = items.GetConfig("pencil")!;
            items.configs.Remove(pencil);
            game.Until(static () => GameplayStatics.StartupFinished);
            Assert.StartsWith("vest:1+ boots:1+", Owned);
            WholeGame.Save();
            Assert.Empty(WholeGame.Errors);
        }
        using (WholeGame game = new(_folder)) Assert.Contains("pencil:1+", Owned);
    }

    [Fact]
    public void Bags_hold_what_their_labels_say_and_no_plan_twice()
    {
        using WholeGame game = new();
        OpenBag(ChestType.SmallItem, 300);
        Assert.DoesNotContain(You.Inventory.Items, item => IsFromTheWest(item) || item.Config.GroupType == ItemGroupType.Blueprint);
        Assert.InRange(You.Inventory.Items.Count(static item => item.Config.Rarity == ItemRarity.Common), 200, 245);
        Clear();
        OpenBag(ChestType.BigItem, 150);
        OpenBag(ChestType.DeluxeItem, 50);
        Assert.InRange(You.Inventory.Items.Count(IsFromTheWest), 25, 60);
        IEnumerable<string> plans = You.Inventory.Items.Where(static item => item.Config.GroupType == ItemGroupType.Blueprint)
            .Select(static item => item.Config.ID);
        Assert.Equal(9, plans.Count());
        Assert.Equal(9, plans.Distinct().Count());

        static bool IsFromTheWest(InventoryItem item) => Characters.ItemSystem.ItemSets.First(static set => set.ID == "west").Contain(item.Config);
    }

    [Fact]
    public void The_wardrobe_shows_the_best_of_what_was_asked_for_first()
    {
        using WholeGame game = new();
        Give("vest", "saucepan", "night-cap", "cone-hat", "plaid");
        You.Inventory.Items[2].Item.AddXP(100);
        using CharacterXItemAttempt wardrobe = new(You);
        CharacterXItem_EquippableItemsDetail things = wardrobe.EquippableItemsDetail;
        Assert.Equal("plaid cone-hat night-cap vest saucepan", Shown());
        things.FilterGroups.TypeFilterGroup.Options[0].SetSelected(true);
        Assert.Equal("cone-hat night-cap saucepan", Shown());
        things.SortGroup.Options[1].Interact();
        Assert.Equal("night-cap cone-hat saucepan", Shown());
        things.SortGroup.Options[1].Interact();
        Assert.Equal("cone-hat saucepan night-cap", Shown());
        things.FilterGroups.ResetFilters();
        Give("boots");
        Assert.Equal(5, things.SelectableItems.Count);
        game.Frame();
        Assert.Equal(6, things.SelectableItems.Count);

        string Shown() => string.Join(" ", things.SelectableItems.Select(static entry => entry.Item.Config.ID));
    }

    private static void OpenBag(ChestType type, int count = 1)
    {
        for (int i = 0; i < count; i++)
        {
            WholeGame.Main.RewardManager.AddChests(type, 1);
            Assert.True(WholeGame.Main.RewardManager.GetNewChest(type)!.OpenChest(out _));
        }
    }

    private static ItemConfig Find(string id) => Characters.ItemSystem.GetConfig(id)!;

    private static void Give(params IEnumerable<string> ids)
    {
        foreach (string id in ids) You.inventory.AddNewItem(Find(id));
    }

    private static void Clear()
    {
        foreach (InventoryItem item in You.Inventory.Items.ToArray()) item.Destroy();
    }

    /// <summary>As far as it gets, with crowns.</summary>
    private static void Improve(InventoryItem thing)
    {
        Give(Enumerable.Repeat("saw-crown", 60));
        using UpgradeItemAttempt attempt = new(thing, You);
        ((DropdownOption)attempt.AutoSelectDropdownGroup!.Options[^1]).Interact();
        Assert.False(attempt.Selectable);
        attempt.Upgrade();
        foreach (InventoryItem crown in You.Inventory.Items.Where(item => item != thing && item.Config.ID == "saw-crown").ToArray()) crown.Destroy();
    }
}
