using GameFrameworkV1;
using Varrow;

/// <summary>Where an older version sold cards of managers, and time. What was left there goes over to the market.</summary>
public sealed class VillageShop : AssetContent
{
    private const string ItemsKey = "Items";

    /// <summary>Names the time travels.</summary>
    public ShopConfig? shopConfig;

    private readonly List<VillageShopCardItem> _items = [];

    public IReadOnlyList<VillageShopCardItem> Items => _items;

    /// <summary>The time travels of the configuration, one for each.</summary>
    public List<TimeTravelData> TimeTravels { get; } = [];

    /// <summary>By the clock of <see cref="GameplayStatics"/>. Until then its cards stay.</summary>
    [field: SavedMoment("NextRefreshTime", Always = true)] public double NextRefreshTime { get; private set; }

    public void Clear() => _items.Clear();

    protected override void DoReset()
    {
        base.DoReset();
        _items.Clear();
        TimeTravels.Clear();
        TimeTravels.AddRange(TimeTravelData.AllOf(shopConfig));
    }

    protected override void DoSave(PersistentData data)
    {
        base.DoSave(data);
        PersistentDataHelper.SaveList(data, ItemsKey, _items);
        PersistentDataHelper.SaveList2(data, nameof(TimeTravels), TimeTravels);
    }

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        _items.Clear();
        PersistentDataHelper.LoadList(data, ItemsKey, record =>
        {
            VillageShopCardItem item = new();
            item.LoadPersistentData(record);
            _items.Add(item);
        });
        PersistentDataHelper.LoadList2(data, nameof(TimeTravels), TimeTravels);
    }
}

/// <summary>Cards of one manager.</summary>
public sealed class VillageShopCardItem : SavedRecord, IDataPersistent
{
    [field: Saved("Supervisor")] public string SupervisorId { get; private set; } = "";

    /// <summary>How many cards are left.</summary>
    [field: Saved("Amount")] public double Amount { get; private set; }

    string IDataPersistent.Key => "VillageShopItem";
}
