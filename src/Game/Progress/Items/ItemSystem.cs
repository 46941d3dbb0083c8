using OstrelExtra.Composition;
using Varrow;

namespace Items;

/// <summary>Everything to wear that the player owns, and what there is.</summary>
public sealed class ItemSystem : ComposedSO
{
    private const string ItemsKey = "ItemDictionary";

    private const int RandomIdLength = 6;

    public List<ItemConfig> configs = [];
    public List<ItemSet> itemSets = [];
    public List<RarityConfig> rarityConfigs = [];
    public List<ItemGroupTypeConfig> itemTypeConfigs = [];

    private readonly Dictionary<string, Item> _items = [];

    /// <summary>Items of a kind that the game no longer has. They come back with it.</summary>
    private readonly PersistentData _unknown = [];

    /// <summary>How many ids have been given out.</summary>
    [Saved("Counter")] private int _counter;

    public IReadOnlyList<ItemConfig> Configs => configs;

    public IReadOnlyList<ItemSet> ItemSets => itemSets;

    public IReadOnlyList<RarityConfig> RarityConfigs => rarityConfigs;

    public IReadOnlyList<ItemGroupTypeConfig> ItemTypeConfigs => itemTypeConfigs;

    /// <summary>By their ids.</summary>
    public IReadOnlyDictionary<string, Item> ItemDictionary => _items;

    public Item? GetItem(string id) => _items.GetValueOrDefault(id);

    public ItemConfig? GetConfig(string id) => configs.Find(config => config.ID == id);

    public RarityConfig? GetRarityConfig(ItemRarity rarity) => rarityConfigs.Find(config => config.Rarity == rarity);

    public ItemGroupTypeConfig? GetItemGroupTypeConfig(ItemGroupType type) => itemTypeConfigs.Find(config => config.Type == type);

    /// <summary>A new one at its first level.</summary>
    public Item CreateItem(ItemConfig config)
    {
        string id;
        do id = Utils.NewGuid(RandomIdLength) + _counter;
        while (_items.ContainsKey(id) || _unknown.ContainsKey(id));
        _counter++;
        return _items[id] = new(id, this, config);
    }

    public void DeleteItem(Item item) => _items.Remove(item.ID);

    protected override void DoReset()
    {
        base.DoReset();
        _items.Clear();
        _unknown.Clear();
    }

    protected override void DoSave(PersistentData data)
    {
        base.DoSave(data);
        PersistentDataHelper.SaveIDedList(data, ItemsKey, _items.Values);
        PersistentData saved = data.Get<PersistentData>(ItemsKey);
        foreach ((string id, object? record) in _unknown) saved.Set(id, record);
    }

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        PersistentDataHelper.LoadIDedList(data, ItemsKey, LoadItem);
    }

    private void LoadItem(string id, PersistentData record)
    {
        if (GetConfig(record.Get(Item.ConfigKey, "")) is { } config) (_items[id] = new(id, this, config)).LoadPersistentData(record);
        else _unknown.Set(id, record);
    }
}
