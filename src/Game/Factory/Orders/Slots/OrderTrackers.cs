using System.Globalization;
using Brackwen.PackageFeature;
using GameFrameworkV1;
using Varrow;

namespace Brackwen.OrderFeature;

/// <summary>Counts how many easy and medium orders of each product were claimed since the last hard one.</summary>
public sealed class SmallOrderTracker : AssetContent
{
    private const string CountsKey = "SmallOrderCounts";

    [Reset] private readonly Dictionary<string, int> _smallOrderCounts = [];

    /// <summary>How many small orders there were in a row, by the key of the product.</summary>
    public IReadOnlyDictionary<string, int> SmallOrderCounts => _smallOrderCounts;

    public void ClearSmallOrderCount(PackageMapping? packageMapping)
    {
        if (packageMapping != null) _smallOrderCounts[packageMapping.AccessKey] = 0;
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(World.OrderManager.CallbackModule.OnOrderClaimed, OnClaimed);
    }

    protected override void DoSave(PersistentData data) => data.Set(CountsKey, string.Concat(_smallOrderCounts.Select(static entry =>
        string.Create(CultureInfo.InvariantCulture, $"{entry.Key}={entry.Value},"))));

    protected override void DoLoad(PersistentData data)
    {
        if (data.Get<string?>(CountsKey) is not { Length: > 0 } text) return;
        _smallOrderCounts.Clear();
        foreach (string entry in text.Split(','))
            if (entry.Split('=') is [var key, var count] && int.TryParse(count, CultureInfo.InvariantCulture, out int number))
                _smallOrderCounts[key] = number;
    }

    private void OnClaimed(IOrderManager manager, Order order)
    {
        if (order.difficulty == OrderDifficulty.Hard) ClearSmallOrderCount(order.product);
        else if (order.product is { } product
            && !manager.ListModule.AllOrders.Any(other => other.difficulty == OrderDifficulty.Hard && other.product == product))
            _smallOrderCounts[product.AccessKey] = _smallOrderCounts.GetValueOrDefault(product.AccessKey) + 1;
    }
}

/// <summary>Counts the customers' orders that were claimed since the last special one.</summary>
public sealed class SpecialOrderTracker : AssetContent
{
    [field: Saved("SinceLastSpecialOrder")] public int SinceLastSpecialOrder { get; private set; }

    protected override void DoResume()
    {
        base.DoResume();
        OrderManagerCallbackModule news = World.OrderManager.CallbackModule;
        Listen(news.OnOrderClaimed, OnClaimed);
        Listen(news.OnOrderAccepted, OnSeen);
        Listen(news.OnOrderRejected, OnSeen);
        Listen(news.OnOrderCanceled, OnSeen);
    }

    private void OnClaimed(IOrderManager manager, Order order)
    {
        if (order.isSpecial) SinceLastSpecialOrder = 0;
        else if (order.IsForPlayer) SinceLastSpecialOrder++;
    }

    private void OnSeen(IOrderManager manager, Order order)
    {
        if (order.isSpecial) SinceLastSpecialOrder = 0;
    }
}
