using Engine;
using Varrow.Server;

namespace Varrow;

// Who has bought what: by this device's own account, and by that of the game's server.
public sealed partial class Store
{
    private const string TransactionsKey = "transactions";

    private static Dictionary<string, int>? _purchases;
    private static IReadOnlyList<string> _serverPurchases = [], _serverRefunds = [];

    public sealed record TransactionRecord(string productID, string transactionID);

    /// <summary>How often each product was bought.</summary>
    public static IReadOnlyDictionary<string, int> Purchases => _purchases ??= ValidatedTransactions
        .GroupBy(static transaction => transaction.productID).ToDictionary(static group => group.Key, static group => group.Count());

    /// <summary>All that the player was ever given.</summary>
    public static IReadOnlyList<TransactionRecord> ValidatedTransactions =>
        [.. Settings.UniversalSettings.Get<List<string>?>(TransactionsKey)?.Chunk(2).Select(static pair => new TransactionRecord(pair[0], pair[1])) ?? []];

    /// <summary>In US dollars.</summary>
    public static float PaymentSum => Purchases.Sum(static bought => (Inventory.Instance?.Find(bought.Key)?.price ?? 0) * bought.Value);

    public static int GetBoughtCount(string productId) => Purchases.GetValueOrDefault(productId);

    /// <summary>Also on another device, unless the money was given back.</summary>
    public static bool HasBought(string productId) =>
        !_serverRefunds.Contains(productId) && (GetBoughtCount(productId) > 0 || _serverPurchases.Contains(productId));

    /// <summary>What the account has bought, also on other devices.</summary>
    public void UpdateServerPurchases(IReadOnlyList<IAPAddData> purchases)
    {
        ILookup<bool, string> isRefund = purchases.ToLookup(static purchase => purchase.State == "refund", static purchase => purchase.Id);
        (_serverPurchases, _serverRefunds) = ([.. isRefund[false]], [.. isRefund[true]]);
        Logger.Log<Store>("Server purchases: " + string.Join(',', _serverPurchases));
        Logger.Log<Store>("Server refunds: " + string.Join(',', _serverRefunds));
    }

    private static void Remember(StoreTransaction transaction)
    {
        List<string> records = Settings.UniversalSettings.Get<List<string>?>(TransactionsKey) ?? [];
        Settings.UniversalSettings.Set(TransactionsKey, new List<string>([.. records, transaction.ProductId, transaction.Id]));
        _purchases = null;
    }
}
