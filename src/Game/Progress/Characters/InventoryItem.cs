using Items;
using KZRA.Core.CallbackLists;
using Varrow;

namespace CharacterXItem;

/// <summary>Something in a wardrobe: a thing to wear, a plan or a friend.</summary>
public sealed class InventoryItem(CharacterXItemSystem system, string id, Item item, bool isNew = true) : IDataPersistent
{
    internal const string ItemKey = "ItemID", NewKey = nameof(IsNew);

    public CallbackList<InventoryItem> OnDestroyed { get; set; } = new();

    /// <summary>The player has looked at it.</summary>
    public CallbackList<InventoryItem> OnMetaDataChanged { get; set; } = new();

    public string ID => id;

    public Item Item => item;

    public ItemConfig Config => item.Config;

    /// <summary>The player has not looked at it yet.</summary>
    public bool IsNew { get; private set; } = isNew;

    public EquipmentSlotType TargetSlot => Config.GroupType.ItemGroupToEquipmentSlot();

    public bool IsEquippable => TargetSlot != EquipmentSlotType.None;

    /// <summary>The thing is worn in a slot, unlike a companion or a plan.</summary>
    public bool IsOutfit => TargetSlot is not (EquipmentSlotType.None or EquipmentSlotType.Companion);

    string IDataPersistent.Key => id;

    public void SetIsNew(bool value)
    {
        IsNew = value;
        OnMetaDataChanged.Invoke(this);
    }

    /// <summary>Takes the thing out of the game, because it is used up.</summary>
    public void Destroy()
    {
        item.Destroy();
        system.InventoryItemStorage.Remove(id);
        OnDestroyed.Invoke(this);
    }

    void IDataPersistent2.SavePersistentData(PersistentData data)
    {
        data.Set(ItemKey, item.ID);
        data.Set(NewKey, IsNew);
    }

    void IDataPersistent2.LoadPersistentData(PersistentData data) { }
}
