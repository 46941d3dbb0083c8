using CharacterXItem;
using Engine;
using GameFrameworkV1;
using ItemCrafting;
using Items;
using OstrelExtra.Composition;
using Varrow;

/// <summary>Characters and what they wear. The game has one.</summary>
[BeginsAfter(typeof(ItemSystem))]
public sealed class CharacterXItemSystem : ComposedSO
{
    private const string InventoryKey = "InventoryItemStorage", EquipmentKey = "EquipmentItemStorage";

    [Needed] public ItemSystem itemSystem = null!;
    [Needed] public RecipeXItemSystem recipeXItemSystem = null!;
    public List<CharacterXItem.CharacterXItem> characterXItems = [];
    public EquipmentExtraConfigContainer? equipmentExtraConfigContainer;

    public CharacterXItemSystem()
    {
        InventoryItemStorage = new("InventoryItems", (id, record) =>
            itemSystem.GetItem(record.Get(InventoryItem.ItemKey, "")) is { } item ? new(this, id, item, record.Get(InventoryItem.NewKey, true)) : null);
        EquipmentItemStorage = new("EquipmentItems", (id, record) =>
            InventoryItemStorage.Get(record.Get(EquipmentItem.ItemKey, "")) is { } item ? new(this, id, item) : null);
    }

    public ItemSystem ItemSystem => itemSystem;

    public RecipeXItemSystem RecipeXItemSystem => recipeXItemSystem;

    public IReadOnlyList<CharacterXItem.CharacterXItem> CharacterXItems => characterXItems;

    public EquipmentExtraConfigContainer? EquipmentExtraConfigContainer => equipmentExtraConfigContainer;

    /// <summary>Everything in the wardrobes of all characters.</summary>
    public IdedStorage<InventoryItem> InventoryItemStorage { get; }

    /// <summary>Everything that is worn.</summary>
    public IdedStorage<EquipmentItem> EquipmentItemStorage { get; }

    protected override IEnumerable<IComposable> GenerateChildren() => characterXItems;

    protected override void DoReset()
    {
        base.DoReset();
        InventoryItemStorage.Clear();
        EquipmentItemStorage.Clear();
    }

    protected override void DoSave(PersistentData data)
    {
        base.DoSave(data);
        InventoryItemStorage.Save(data.GetOrCreate<PersistentData>(InventoryKey));
        EquipmentItemStorage.Save(data.GetOrCreate<PersistentData>(EquipmentKey));
    }

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        InventoryItemStorage.Load(data.GetOrCreate<PersistentData>(InventoryKey));
        EquipmentItemStorage.Load(data.GetOrCreate<PersistentData>(EquipmentKey));
    }
}
