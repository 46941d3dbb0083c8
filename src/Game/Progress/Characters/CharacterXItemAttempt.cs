using Brackwen;
using Items;
using KZRA.Core.CallbackLists;
using Varrow;

namespace CharacterXItem;

/// <summary>What the wardrobe shows while it is open.</summary>
public sealed class CharacterXItemAttempt(CharacterXItem character) : IDisposable
{
    public CharacterXItem CharacterXItem => character;

    public CharacterXItem_EquippableItemsDetail EquippableItemsDetail { get; } = new(character);

    public CharacterXItem_BlueprintItemsDetail BlueprintsDetail { get; } = new(character);

    /// <summary>All companions: first those who have come, and among them the rarest first.</summary>
    public IReadOnlyList<SelectableCharacterCompanion> Companions { get; } =
    [
        .. character.Companions.OrderByDescending(static companion => companion.HasCompanion).ThenByDescending(static companion => companion.ItemConfig.Rarity)
            .Select(static companion => new SelectableCharacterCompanion(companion)),
    ];

    public void Dispose()
    {
        EquippableItemsDetail.Dispose();
        BlueprintsDetail.Dispose();
    }
}

/// <summary>Things to wear, the best first.</summary>
public sealed class CharacterXItem_EquippableItemsDetail : CharacterXItem_InventoryItemsDetail
{
    public CharacterXItem_EquippableItemsDetail(CharacterXItem character) : base(character)
    {
        FilterGroups = new(character);
        SortGroup.OnSortGroupChanged += _ => Rebuild();
        FilterGroups.OnFilterGroupsChanged += _ => Rebuild();
        Rebuild();
    }

    public SortGroup SortGroup { get; } = new([new InventorySortOption(InventorySortMode.Rarity), new InventorySortOption(InventorySortMode.Level)]);

    public CharacterXItem_InventoryItemsFilterGroups FilterGroups { get; }

    protected override IEnumerable<InventoryItem> FilterInventoryItems()
    {
        bool isByLevel = SortGroup.SelectedOption is InventorySortOption { Mode: InventorySortMode.Level };
        int direction = SortGroup.SelectedOption.Status == SortStatus.Asc ? 1 : -1;
        return CharacterXItem.Inventory.Items.Where(item => item.IsOutfit && FilterGroups.IsMatch(item.Config))
            .OrderByDescending(item => direction * (isByLevel ? item.Item.Level : (int)item.Config.Rarity))
            .ThenByDescending(static item => item.Config.Rarity).ThenByDescending(static item => item.Item.Level)
            .ThenByDescending(static item => item.Config.GroupType).ThenBy(static item => item.Config.ID, StringComparer.Ordinal);
    }

    protected override void OnInteracted(SelectableInventoryItem entry)
    {
        if (entry.Item.IsNew) entry.Item.SetIsNew(false);
        PopupController.Open<InventoryItemInfoPopup>(new InventoryItemInfoAttempt(entry.Item, CharacterXItem));
    }
}

/// <summary>Plans. Those that can be fulfilled come first.</summary>
public sealed class CharacterXItem_BlueprintItemsDetail : CharacterXItem_InventoryItemsDetail
{
    public CharacterXItem_BlueprintItemsDetail(CharacterXItem character) : base(character) => Rebuild();

    protected override IEnumerable<InventoryItem> FilterInventoryItems() => CharacterXItem.Inventory.Items
        .Where(static item => item.Config.GroupType == ItemGroupType.Blueprint)
        .OrderByDescending(item => CharacterXItem.System.RecipeXItemSystem.GetRecipe(item.Config) is { } recipe && CharacterXItem.IsRecipeCraftable(recipe))
        .ThenByDescending(static item => item.Config.Rarity);

    protected override void OnInteracted(SelectableInventoryItem entry)
    {
        if (entry.Item.IsNew) entry.Item.SetIsNew(false);
        if (entry.Recipe is { } recipe) PopupController.Open<CraftItemPopup>(new CraftItemAttempt(recipe, CharacterXItem));
    }
}

public enum InventorySortMode
{
    Rarity = 0,
    Level = 1,
}

public sealed class InventorySortOption(InventorySortMode mode) : SortOption
{
    public InventorySortMode Mode => mode;

    public override string DisplayName => T._(mode == InventorySortMode.Rarity ? "Wardrobe/Rarity" : "Wardrobe/Level");
}

/// <summary>Which of the things to wear the player wants to see: nothing chosen in a group means all.</summary>
public sealed class CharacterXItem_InventoryItemsFilterGroups
{
    public CharacterXItem_InventoryItemsFilterGroups(CharacterXItem character)
    {
        ItemSystem items = character.System.ItemSystem;
        RarityFilterGroup = new([.. items.RarityConfigs.Select(static config => new FilterOptionRarity(config))]);
        TypeFilterGroup = new([.. items.ItemTypeConfigs.Where(static config => config.Type is not (ItemGroupType.Blueprint or ItemGroupType.Companion))
            .Select(static config => new FilterOptionType(config))]);
        SetFilterGroup = new([.. items.ItemSets.Where(set => character.Inventory.Items.Any(item => set.Contain(item.Config)))
            .OrderByDescending(static set => set.Configs[0].Rarity).Select(static set => new FilterOptionItemSet(set))]);
        foreach (FilterGroup group in Groups) group.OnFilterGroupChanged += _ => OnFilterGroupsChanged.Invoke(this);
    }

    public CallbackList<CharacterXItem_InventoryItemsFilterGroups> OnFilterGroupsChanged { get; set; } = new();

    public FilterGroup RarityFilterGroup { get; }

    public FilterGroup TypeFilterGroup { get; }

    public FilterGroup SetFilterGroup { get; }

    private IEnumerable<FilterGroup> Groups => [RarityFilterGroup, TypeFilterGroup, SetFilterGroup];

    /// <summary>Shows only one kind of things. Called again for the same kind, it shows everything.</summary>
    public void ShowOnly(ItemGroupType type)
    {
        FilterOptionType option = TypeFilterGroup.Options.Cast<FilterOptionType>().First(option => option.Config.Type == type);
        bool isShown = option.IsSelected;
        foreach (FilterGroup group in Groups) group.ResetFilter();
        option.SetSelected(!isShown);
    }

    public void ResetFilters()
    {
        foreach (FilterGroup group in Groups) group.ResetFilter();
        OnFilterGroupsChanged.Invoke(this);
    }

    public bool IsMatch(ItemConfig config) =>
        Groups.All(group => group.GetSelectedOption() is var selected
            && (selected.Count == 0 || selected.Exists(option => ((ItemFilterOption)option).IsMatch(config))));
}
