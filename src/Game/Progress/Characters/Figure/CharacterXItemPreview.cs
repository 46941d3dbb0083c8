/*
 * Lets things be tried on without touching the real slots or their storage. Each slot is doubled
 * by one that starts with the same item and then changes by itself, while character, inventory and
 * system are those of the real one.
 */
using Items;
using KZRA.Core.CallbackLists;

namespace CharacterXItem;

/// <summary>A character in other clothes, to look at. Nothing of it is kept, and they go on wearing what they wear.</summary>
public sealed class CharacterXItemPreview(CharacterXItem character) : ICharacterXItem, IEquipments
{
    public CallbackList<IEquipments> EquipmentsChangedEvent { get; set; } = new();

    public IReadOnlyList<IEquipmentSlot> Slots { get; } = [.. character.Equipments.Slots.Select(static slot => new EquipmentSlotPreview(slot))];

    public IEquipments Equipments => this;

    public IItemsInventory Inventory => character.Inventory;

    public Characters.Character Character => character.Character;

    /// <summary>
    /// Passes both ways: a listener added here hangs on the real character and outlives the preview
    /// unless it is taken off.
    /// </summary>
    public CallbackList<ICharacterXItem> CharacterChangedEvent { get => character.CharacterChangedEvent; set => character.CharacterChangedEvent = value; }

    public CharacterXItemSystem System => character.System;
}

public sealed class EquipmentSlotPreview(IEquipmentSlot slot) : IEquipmentSlot
{
    public CallbackList<IEquipmentSlot, EquipmentItem> AttachEvent { get; set; } = new();

    public CallbackList<IEquipmentSlot, EquipmentItem> DetachEvent { get; set; } = new();

    public EquipmentSlotType SlotType => slot.SlotType;

    public EquipmentSide DefaultEquipmentSide => slot.DefaultEquipmentSide;

    public ItemVisual? DefaultItemPrefab => slot.DefaultItemPrefab;

    /// <summary>
    /// Read once, at the start; later changes of the real slot don't show here.
    /// </summary>
    public EquipmentItem? Item { get; private set; } = slot.Item;

    public void Attach(EquipmentItem item)
    {
        // Replaces without detaching, so a swap raises only AttachEvent, where the real slot
        // raises both.
        Item = item;
        AttachEvent.Invoke(this, item);
    }

    public void Detach()
    {
        if (Item is not { } former) return;
        Item = null;
        DetachEvent.Invoke(this, former);
    }
}
