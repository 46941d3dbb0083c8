/*
 * Holds what a character wears, and what follows when that changes. A slot saves only the ID of
 * its EquipmentItem; the object itself is kept in the system's EquipmentItemStorage and looked up
 * there at each read. EquipmentLookup wraps a thing from the inventory and hands it to the slot of
 * its type, which raises its own events. Equipments answers these by renewing the bonuses and then
 * raising EquipmentsChangedEvent, on which the two conditions check themselves again.
 */
using Engine;
using GameFrameworkV1;
using Items;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Qxv.AssetManager;
using Varrow;

namespace CharacterXItem;

/// <summary>Where things are worn. The numbers are those of <see cref="ItemGroupType"/>.</summary>
public enum EquipmentSlotType
{
    None = 0,
    Head = 1,
    UpperBody = 5,
    LowerBody = 10,
    Foot = 15,
    LowerArm = 20,
    Hand = 25,
    Companion = 100,
}

/// <summary>A place for one thing to wear.</summary>
public interface IEquipmentSlot
{
    CallbackList<IEquipmentSlot, EquipmentItem> AttachEvent { get; set; }
    CallbackList<IEquipmentSlot, EquipmentItem> DetachEvent { get; set; }
    EquipmentSlotType SlotType { get; }
    EquipmentSide DefaultEquipmentSide { get; }

    /// <summary>What is seen there while nothing is worn.</summary>
    ItemVisual? DefaultItemPrefab { get; }

    EquipmentItem? Item { get; }

    /// <summary>Takes the place of what was there.</summary>
    void Attach(EquipmentItem item);

    void Detach();
}

/// <summary>What a character wears.</summary>
public interface IEquipments
{
    CallbackList<IEquipments> EquipmentsChangedEvent { get; set; }
    CharacterXItemSystem System { get; }
    IReadOnlyList<IEquipmentSlot> Slots { get; }
}

/// <summary>Something that is worn. It stays in the wardrobe meanwhile.</summary>
public sealed class EquipmentItem(CharacterXItemSystem system, string id, InventoryItem inventoryItem) : IDataPersistent
{
    internal const string ItemKey = "InventoryItemID";

    public string ID => id;

    public InventoryItem InventoryItem => inventoryItem;

    public ItemConfig Config => inventoryItem.Config;

    public EquipmentSlotType TargetSlot => inventoryItem.TargetSlot;

    /// <summary>
    /// Searched for at each read. It is null without a container or an entry for this config, and
    /// then the slot's default side holds.
    /// </summary>
    public EquipmentExtraConfig? ExtraConfig => system.EquipmentExtraConfigContainer?.GetEquipmentConfig(Config);

    public ItemVisual? ItemPrefab => Config.VisualConfig.Prefab;

    string IDataPersistent.Key => id;

    /// <summary>
    /// Writes only the ID of the inventory thing. Loading has nothing to do, because the thing
    /// comes in through the constructor and so must be found before this object is made.
    /// </summary>
    void IDataPersistent2.SavePersistentData(PersistentData data) => data.Set(ItemKey, inventoryItem.ID);

    void IDataPersistent2.LoadPersistentData(PersistentData data) { }
}

/// <summary>
/// The slot reads and changes the system's storage, so the system has to begin first.
/// </summary>
[BeginsAfter(typeof(CharacterXItemSystem))]
public sealed class EquipmentSlot : ComposedSO, IEquipmentSlot
{
    [Needed] public CharacterXItemSystem system = null!;
    public EquipmentSlotType slotType;
    public AssetSelector defaultItemPrefabSelector = new();
    public EquipmentSide defaultEquipmentSide;

    [Saved("ItemID")] private string _itemID = "";

    public CallbackList<IEquipmentSlot, EquipmentItem> AttachEvent { get; set; } = new();

    public CallbackList<IEquipmentSlot, EquipmentItem> DetachEvent { get; set; } = new();

    public EquipmentSlotType SlotType => slotType;

    public EquipmentSide DefaultEquipmentSide => defaultEquipmentSide;

    public ItemVisual? DefaultItemPrefab => AssetSelector.UseValue<ItemVisual>(defaultItemPrefabSelector);

    public EquipmentItem? Item => system.EquipmentItemStorage.Get(_itemID);

    public void Attach(EquipmentItem item)
    {
        // Compares the objects: a second EquipmentItem around the same inventory thing passes and
        // is attached anew.
        if (item == Item) return;
        // Clears the place first, so the former item leaves the storage. Swapping one hat for
        // another thus raises DetachEvent and then AttachEvent, and Equipments refreshes twice.
        Detach();
        _itemID = system.EquipmentItemStorage.Add(item).ID;
        AttachEvent.Invoke(this, item);
    }

    public void Detach()
    {
        // Has to be read before the removal, since Item is looked up in the storage by _itemID.
        EquipmentItem? former = Item;
        system.EquipmentItemStorage.Remove(_itemID);
        _itemID = "";
        // Told only if something was worn, and after the ID is cleared, so that listeners no
        // longer find the former item here and get it as an argument instead.
        if (former != null) DetachEvent.Invoke(this, former);
    }
}

[BeginsAfter(typeof(EquipmentSlot), typeof(ItemsInventory))]
public sealed class Equipments : ComposedSO, IEquipments
{
    [Needed] public CharacterXItem characterXItem = null!;
    public List<EquipmentSlot> slots = [];

    public CallbackList<IEquipments> EquipmentsChangedEvent { get; set; } = new();

    public CharacterXItemSystem System => characterXItem.System;

    public IReadOnlyList<IEquipmentSlot> Slots => slots;

    protected override IEnumerable<IComposable> GenerateChildren() => slots;

    protected override void DoResume()
    {
        base.DoResume();
        // The constructor applies the bonuses at once, so what the slots already hold at this
        // moment counts without any event.
        EquipmentBonusRegister bonuses = new(this, characterXItem.BonusEffectApplier);
        // The register lives only as long as this resume; what it applied must go at the end.
        EndWith(bonuses.ClearAllBonuses);
        foreach (EquipmentSlot slot in slots)
        {
            Listen(slot.AttachEvent, OnChanged);
            Listen(slot.DetachEvent, OnChanged);
        }

        void OnChanged()
        {
            // Comes before the event, so that its listeners meet bonuses that already fit what is
            // worn.
            bonuses.RefreshAllBonuses();
            EquipmentsChangedEvent.Invoke(this);
        }
    }
}

/// <summary>Changes what is worn, and tells of it. There are so few places that looking is quicker than keeping count.</summary>
public static class EquipmentLookup
{
    /// <summary>
    /// A bare cast, which holds only while both enums keep the same numbers: 5 becomes UpperBody. A
    /// group whose number has no place here still gives a value, for which GetSlotByType finds no
    /// slot.
    /// </summary>
    public static EquipmentSlotType ItemGroupToEquipmentSlot(this ItemGroupType group) => (EquipmentSlotType)group;

    public static ItemGroupType EquipmentSlotToItemGroup(this EquipmentSlotType slot) => (ItemGroupType)slot;

    /// <summary>What the character wears, in the order of the places.</summary>
    public static IEnumerable<EquipmentItem> GetEquippedItems(this IEquipments equipments) =>
        equipments.Slots.Select(static slot => slot.Item).OfType<EquipmentItem>();

    /// <summary>
    /// If two slots had the same type, only the first in the list would be found, and Equip would
    /// never fill the second.
    /// </summary>
    public static IEquipmentSlot? GetSlotByType(this IEquipments equipments, EquipmentSlotType type) =>
        equipments.Slots.FirstOrDefault(slot => slot.SlotType == type);

    public static bool IsInventoryItemEquipped(this IEquipments equipments, InventoryItem item) => equipments.GetSlotOf(item) != null;

    public static int GetItemConfigEquippedCount(this IEquipments equipments, ItemConfig config) =>
        equipments.GetEquippedItems().Count(item => item.Config == config);

    public static void Equip(this IEquipments equipments, InventoryItem item)
    {
        // Makes a new wrapper with its own ID at each call, so equipping what is already worn
        // takes it off and puts it on again in the real slot.
        if (item.IsEquippable) equipments.Equip(new EquipmentItem(equipments.System, equipments.System.EquipmentItemStorage.GenerateNextID(), item));
        else Log.Error($"Failed to equip item {item.ID}. The item is of unequippable type.");
    }

    /// <summary>
    /// Nothing happens, and nothing is logged, if the character has no slot for this type.
    /// </summary>
    public static void Equip(this IEquipments equipments, EquipmentItem item) => equipments.GetSlotByType(item.TargetSlot)?.Attach(item);

    /// <summary>Does nothing if it isn't worn.</summary>
    public static void Unequip(this IEquipments equipments, InventoryItem item) => equipments.GetSlotOf(item)?.Detach();

    /// <summary>The side on which the thing is worn.</summary>
    public static EquipmentSide GetEquipmentSide(this IEquipmentSlot slot, EquipmentItem item) => item.ExtraConfig?.equipmentSide ?? slot.DefaultEquipmentSide;

    /// <summary>
    /// Goes by the inventory thing and not by its wrapper, since callers hold only the former.
    /// </summary>
    private static IEquipmentSlot? GetSlotOf(this IEquipments equipments, InventoryItem item) =>
        equipments.Slots.FirstOrDefault(slot => slot.Item?.InventoryItem == item);
}

/// <summary>Something of exactly this rarity is worn in each of the places.</summary>
[BeginsAfter(typeof(Equipments))]
public sealed class EquipmentsSlotsEquippedRarityCondition : ACheckedConditionCSO
{
    [Needed] public Equipments equipments = null!;
    public ItemRarity itemRarity;
    public List<EquipmentSlotType> slotTypes = [];

    public ItemRarity ItemRarity => itemRarity;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(equipments.EquipmentsChangedEvent, CheckCondition);
    }

    /// <summary>
    /// A missing or empty place gives null, which equals no rarity, so one such place makes the
    /// whole false. With no slotTypes at all it is true.
    /// </summary>
    protected override bool CalculateCondition() => slotTypes.TrueForAll(type => equipments.GetSlotByType(type)?.Item?.Config.Rarity == itemRarity);
}

/// <summary>The player wears something, whatever it is.</summary>
[BeginsAfter(typeof(Equipments))]
public sealed class EquipmentsAnyEquippedCondition : ACheckedConditionCSO
{
    [Needed] public Equipments equipments = null!;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(equipments.EquipmentsChangedEvent, CheckCondition);
    }

    /// <summary>
    /// Companions count as well, since they sit in a slot like everything else.
    /// </summary>
    protected override bool CalculateCondition() => equipments.GetEquippedItems().Any();
}
