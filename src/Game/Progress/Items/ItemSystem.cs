using Brackwen;
using OstrelExtra.Composition;
using Varrow;

namespace Items;

/// <summary>Everything to wear that the player owns, and what there is.</summary>
public sealed class ItemSystem : ComposedSO
{
    public List<ItemConfig> configs = [];
    public List<ItemSet> itemSets = [];
    public List<RarityConfig> rarityConfigs = [];
    public List<ItemGroupTypeConfig> itemTypeConfigs = [];

    private readonly IdedStorage<Item> _items;

    public ItemSystem() => _items = new("ItemDictionary", LoadItem);

    public IReadOnlyList<ItemConfig> Configs => configs;

    public IReadOnlyList<ItemSet> ItemSets => itemSets;

    public IReadOnlyList<RarityConfig> RarityConfigs => rarityConfigs;

    public IReadOnlyList<ItemGroupTypeConfig> ItemTypeConfigs => itemTypeConfigs;

    /// <summary>All things by their ids.</summary>
    public IReadOnlyDictionary<string, Item> ItemDictionary => _items.Things;

    public Item? GetItem(string id) => _items.Get(id);

    public ItemConfig? GetConfig(string id) => configs.Find(config => config.ID == id);

    public bool Has(ItemConfig config) => _items.Things.Values.Any(item => item.Config == config);

    public RarityConfig? GetRarityConfig(ItemRarity rarity) => rarityConfigs.Find(config => config.Rarity == rarity);

    public ItemGroupTypeConfig? GetItemGroupTypeConfig(ItemGroupType type) => itemTypeConfigs.Find(config => config.Type == type);

    /// <summary>A new one at its first level.</summary>
    public Item CreateItem(ItemConfig config) => _items.Add(new(_items.GenerateNextID(), this, config));

    /// <summary>Whoever uses up a thing gets something for it. That can be weeks of collecting, so it is saved soon.</summary>
    public void DeleteItem(Item item)
    {
        _items.Remove(item.ID);
        SaveLoadStatics.RequestSave(SaveRequestSource.WorldSaveDirty);
    }

    protected override void DoReset()
    {
        base.DoReset();
        _items.Clear();
    }

    protected override void DoSave(PersistentData data)
    {
        base.DoSave(data);
        _items.Save(data);
    }

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        _items.Load(data);
    }

    private Item? LoadItem(string id, PersistentData record)
    {
        if (GetConfig(record.Get(Item.ConfigKey, "")) is not { } config) return null;
        Item item = new(id, this, config);
        item.LoadPersistentData(record);
        return item;
    }
}
