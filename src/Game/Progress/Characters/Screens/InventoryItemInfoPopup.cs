using DynamicBonuses;
using Engine;
using Items;
using KZRA.Core.MVC;
using Varrow;

namespace CharacterXItem;

/// <summary>Something in the wardrobe, seen up close.</summary>
public sealed class InventoryItemInfoPopup : MVCViewPopup<InventoryItemInfoAttempt>;

public sealed record InventoryItemInfoAttempt(InventoryItem Item, CharacterXItem CharacterXItem)
{
    public bool IsEquipped => CharacterXItem.Equipments.IsInventoryItemEquipped(Item);
}

public sealed class InventoryItemInfoAttemptView : View<InventoryItemInfoAttempt>
{
    public InventoryItem? Item => Data?.Item;

    public bool IsEquipped => Data?.IsEquipped ?? false;

    public IReadOnlyList<IBonus>? Bonuses => Item?.Item.CurrentLevelBonuses;

    /// <summary>How the player looks with it.</summary>
    public CharacterXItemPreview? Preview { get; private set; }

    /// <summary>The set that the thing belongs to; null for none.</summary>
    public ItemSetInfoEntry? ItemSet =>
        Data is { CharacterXItem: var x, Item.Config: var config } && x.System.ItemSystem.ItemSets.FirstOrDefault(set => set.Contain(config)) is { } set
        ? new(x, set)
        : null;

    public bool HasItemSet => ItemSet != null;

    public void OnUpgradeButtonClicked()
    {
        if (Data is { } data) PopupController.Open<UpgradeItemPopup>(new UpgradeItemAttempt(data.Item, data.CharacterXItem));
    }

    public void OnEquipButtonClicked() => Data?.CharacterXItem.Equipments.Equip(Data.Item);

    public void OnUnEquipButtonClicked() => Data?.CharacterXItem.Equipments.Unequip(Data.Item);

    public void OnItemSetButtonClicked() => PopupController.Open<ItemSetInfoPopup>(ItemSet);

    protected override void Follow(InventoryItemInfoAttempt data)
    {
        Preview = new(data.CharacterXItem);
        Preview.Equip(data.Item);
        Listen(data.CharacterXItem.Equipments.EquipmentsChangedEvent, TriggerChangedAll);
        Listen(data.Item.Item.OnLevelChanged, TriggerChangedAll);
    }
}

/// <summary>Things that go together, and what the player has of them.</summary>
public sealed class ItemSetInfoPopup : MVCViewPopup<ItemSetInfoEntry>;

/// <summary>A set of things, with those that the character has. It doesn't change while it is shown.</summary>
public sealed class ItemSetInfoEntry(CharacterXItem character, ItemSet set)
{
    public ItemSet TargetSet => set;

    public IReadOnlyList<ItemSetElement> Items { get; } = [.. set.Configs.Select(config => new ItemSetElement(
        config, character.Equipments.GetItemConfigEquippedCount(config) > 0, character.Inventory.GetItemConfigCount(config) > 0))];

    public int EquippedCount => Items.Count(static item => item.IsEquipped);

    public string CountText => $"{EquippedCount} / {Items.Count}";

    public int ContainedCount => Items.Count(static item => item.IsContained);

    public IReadOnlyList<ItemSetBonusElement> Bonuses =>
        [.. set.BonusConfigs.Select(bonus => new ItemSetBonusElement(set, bonus, EquippedCount >= bonus.itemRequired))];
}

public sealed record ItemSetElement(ItemConfig ItemConfig, bool IsEquipped, bool IsContained);

/// <summary>What a number of things of a set do together.</summary>
public sealed record ItemSetBonusElement(ItemSet Set, ItemSet.ItemSetBonusConfig Bonus, bool IsAvailable)
{
    /// <summary>Bonuses only to be shown: they raise nothing.</summary>
    public IReadOnlyList<IBonus> DynamicBonus { get; } = [.. Bonus.bonuses.Select(bonus => bonus.CreateBonus(Set))];
}

public sealed class ItemSetInfoEntryView : View<ItemSetInfoEntry>
{
    public string? DisplayName => Data?.TargetSet.DisplayName;

    public IReadOnlyList<ItemSetElement>? Items => Data?.Items;

    public IReadOnlyList<ItemSetBonusElement>? Bonuses => Data?.Bonuses;
}

public sealed class ItemSetElementView : View<ItemSetElement>
{
    public ItemConfig? ItemConfig => Data?.ItemConfig;

    public bool IsEquipped => Data?.IsEquipped ?? false;

    public bool IsContained => Data?.IsContained ?? false;

    /// <summary>What the player lacks is only a shape.</summary>
    public Color IconColor => IsContained ? Color.White : new(0, 0, 0, 0.3f);
}

public sealed class ItemSetBonusElementView : View<ItemSetBonusElement>
{
    public bool IsAvailable => Data?.IsAvailable ?? false;

    public int RequireValue => Data?.Bonus.itemRequired ?? 0;

    public IReadOnlyList<IBonus>? DynamicBonus => Data?.DynamicBonus;
}
