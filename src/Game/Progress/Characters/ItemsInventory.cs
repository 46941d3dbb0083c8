using Engine;
using GameFrameworkV1;
using Items;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow;

namespace CharacterXItem;

/// <summary>What a character owns.</summary>
public interface IItemsInventory
{
    CallbackList<IItemsInventory> InventoryChangedEvent { get; set; }
    CallbackList<IItemsInventory, InventoryItem> InventoryItemAddedEvent { get; set; }
    CallbackList<IItemsInventory, InventoryItem> InventoryItemRemovedEvent { get; set; }

    /// <summary>The oldest first.</summary>
    IReadOnlyList<InventoryItem> Items { get; }

    ItemsInventoryHistory? History { get; }
    void AddItem(InventoryItem item);
    void RemoveItem(InventoryItem item);

    /// <summary>How many of that kind there are, also worn ones.</summary>
    int GetItemConfigCount(ItemConfig config);
}

/// <summary>The wardrobe of a character.</summary>
[BeginsAfter(typeof(CharacterXItemSystem))]
public sealed class ItemsInventory : ComposedSO, IItemsInventory
{
    private const string ItemsKey = "ItemIDs";

    [Needed] public CharacterXItemSystem system = null!;
    [Needed] public ItemsInventoryHistory history = null!;

    private readonly List<InventoryItem> _items = [];
    private readonly Dictionary<ItemConfig, int> _counts = [];

    /// <summary>Saved things of kinds that the game no longer has.</summary>
    private readonly List<string> _unknown = [];

    public CallbackList<IItemsInventory> InventoryChangedEvent { get; set; } = new();

    public CallbackList<IItemsInventory, InventoryItem> InventoryItemAddedEvent { get; set; } = new();

    public CallbackList<IItemsInventory, InventoryItem> InventoryItemRemovedEvent { get; set; } = new();

    /// <summary>The player has looked at something new.</summary>
    public CallbackList<InventoryItem> InventoryItemMetaDataChangedEvent { get; set; } = new();

    public IReadOnlyList<InventoryItem> Items => _items;

    public ItemsInventoryHistory History => history;

    /// <summary>A new one of this kind.</summary>
    public InventoryItem AddNewItem(ItemConfig config) => AddNewItem(system.ItemSystem.CreateItem(config));

    /// <summary>Adds a thing that belongs to nobody so far.</summary>
    public InventoryItem AddNewItem(Item item)
    {
        InventoryItem added = system.InventoryItemStorage.Add(new(system, system.InventoryItemStorage.GenerateNextID(), item));
        AddItem(added);
        return added;
    }

    public void AddItem(InventoryItem item)
    {
        Keep(item);
        InventoryItemAddedEvent.Invoke(this, item);
        InventoryChangedEvent.Invoke(this);
    }

    public void RemoveItem(InventoryItem item)
    {
        if (!_items.Remove(item)) return;
        _counts[item.Config]--;
        item.OnDestroyed -= RemoveItem;
        item.OnMetaDataChanged -= InventoryItemMetaDataChangedEvent.Invoke;
        InventoryItemRemovedEvent.Invoke(this, item);
        InventoryChangedEvent.Invoke(this);
    }

    public int GetItemConfigCount(ItemConfig config) => _counts.GetValueOrDefault(config);

    protected override void DoReset()
    {
        base.DoReset();
        _items.Clear();
        _counts.Clear();
        _unknown.Clear();
    }

    protected override void DoSave(PersistentData data)
    {
        base.DoSave(data);
        data.Set(ItemsKey, (string[])[.. _items.Select(static item => item.ID), .. _unknown]);
    }

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        foreach (string id in data.Get<string[]>(ItemsKey) ?? [])
        {
            if (system.InventoryItemStorage.Get(id) is { } item) Keep(item);
            else if (system.InventoryItemStorage.IsUnknown(id)) _unknown.Add(id);
            else Log.Error($"Failed to load inventoryItem with id {id}", this);
        }
    }

    private void Keep(InventoryItem item)
    {
        _items.Add(item);
        _counts[item.Config] = GetItemConfigCount(item.Config) + 1;
        item.OnDestroyed += RemoveItem;
        item.OnMetaDataChanged += InventoryItemMetaDataChangedEvent.Invoke;
    }
}

/// <summary>What has ever been in a wardrobe.</summary>
[BeginsAfter(typeof(CharacterXItemSystem))]
public sealed class ItemsInventoryHistory : ComposedSO
{
    [Needed] public ItemsInventory inventory = null!;

    [Saved("AddedItemConfigs")] private readonly HashSet<string> _addedItemConfigs = [];

    public CallbackList<ItemsInventoryHistory> OnHistoryChanged { get; set; } = new();

    public bool HasItemBeenAdded(ItemConfig config) => _addedItemConfigs.Contains(config.ID);

    public bool HasItemsBeenAdded(IEnumerable<ItemConfig> configs) => configs.All(HasItemBeenAdded);

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Listen(inventory.InventoryItemAddedEvent, OnItemAdded);
    }

    private void OnItemAdded(IItemsInventory from, InventoryItem item)
    {
        if (_addedItemConfigs.Add(item.Config.ID)) OnHistoryChanged.Invoke(this);
    }
}

/// <summary>The player has once had all of some things, or all of one of the sets.</summary>
public sealed class ItemsInventoryHistoryContainsCondition : ACheckedConditionCSO
{
    [Needed] public ItemsInventoryHistory history = null!;
    public List<ItemConfig> requireItemConfigs = [];
    public ItemSet? requireItemSet;
    public List<ItemSet> requireAnyItemSet = [];

    public IReadOnlyList<ItemConfig> RequiredItems => [.. requireItemConfigs, .. requireItemSet?.Configs ?? []];

    protected override void DoResume()
    {
        base.DoResume();
        Listen(history.OnHistoryChanged, CheckCondition);
    }

    protected override bool CalculateCondition() =>
        RequiredItems is { Count: > 0 } required && history.HasItemsBeenAdded(required)
            || requireAnyItemSet.Exists(set => history.HasItemsBeenAdded(set.Configs));
}

/// <summary>The player has not looked at something in the wardrobe yet.</summary>
[BeginsAfter(typeof(ItemsInventory))]
public sealed class ItemsInventory_NewItemNoti : NotiCSO
{
    [Needed] public ItemsInventory inventory = null!;

    /// <summary>The groups of things that are counted.</summary>
    public List<ItemGroupType> groupTypes = [];

    protected override void DoResume()
    {
        base.DoResume();
        CheckNoti();
        Listen(inventory.InventoryChangedEvent, CheckNoti);
        Listen(inventory.InventoryItemMetaDataChangedEvent, CheckNoti);
    }

    protected override bool FindNoti() => inventory.Items.Any(item => item.IsNew && groupTypes.Contains(item.Config.GroupType));
}
