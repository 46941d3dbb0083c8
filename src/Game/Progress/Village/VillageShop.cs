using GameFrameworkV1;
using Varrow;

/// <summary>Where an older version sold cards of managers. What was left there goes over to the market.</summary>
public sealed class VillageShop : AssetContent
{
    private const string ItemsKey = "Items";

    private readonly List<VillageShopCardItem> _items = [];

    public IReadOnlyList<VillageShopCardItem> Items => _items;

    /// <summary>By the clock of <see cref="GameplayStatics"/>. Until then its cards stay.</summary>
    [field: Saved("NextRefreshTime", Always = true)] public double NextRefreshTime { get; private set; }

    public void Clear() => _items.Clear();

    protected override void DoReset()
    {
        base.DoReset();
        _items.Clear();
    }

    protected override void DoSave(PersistentData data)
    {
        base.DoSave(data);
        PersistentDataHelper.SaveList(data, ItemsKey, _items);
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
    }
}

/// <summary>Cards of one manager.</summary>
public sealed class VillageShopCardItem : IDataPersistent
{
    public string SupervisorId { get; private set; } = "";

    /// <summary>Cards left.</summary>
    public double Amount { get; private set; }

    string IDataPersistent.Key => "VillageShopItem";

    public void SavePersistentData(PersistentData data)
    {
        data.Set("Supervisor", SupervisorId);
        data.Set("Amount", Amount);
    }

    public void LoadPersistentData(PersistentData data) =>
        (SupervisorId, Amount) = (data.Get("Supervisor", "") ?? "", data.Get<double>("Amount"));
}
