using Varrow.Server;

namespace Varrow;

// Knows what was bought: by this device's own account, and by that of the game's server.
public sealed partial class Store
{
    private const string TransactionsKey = "transactions", TrialsKey = "trial-transactions", ForgottenKey = "forgotten-transactions";

    /// <summary>Reckoned from this list; an account that comes later has another.</summary>
    private static (List<string>? Records, Dictionary<string, int> Counts) _purchases = (null, []);

    private static IReadOnlyList<string> _serverPurchases = [], _serverRefunds = [];

    public sealed record TransactionRecord(string productID, string transactionID);

    /// <summary>How often each product was bought.</summary>
    public static IReadOnlyDictionary<string, int> Purchases
    {
        get
        {
            List<string>? records = ReadRecords(TransactionsKey);
            if (records == _purchases.Records) return _purchases.Counts;
            List<string> forgotten = Forgotten;
            _purchases = (records, ValidatedTransactions.Where(done => !forgotten.Contains(done.transactionID)).CountBy(static done => done.productID)
                .ToDictionary());
            return _purchases.Counts;
        }
    }

    /// <summary>All that the player has paid for and was given.</summary>
    public static IReadOnlyList<TransactionRecord> ValidatedTransactions => ReadTransactions(TransactionsKey);

    /// <summary>Subscriptions that began with a time for nothing.</summary>
    public static IReadOnlyList<TransactionRecord> TrialTransactions => ReadTransactions(TrialsKey);

    /// <summary>In US dollars.</summary>
    public static float PaymentSum => ValidatedTransactions.Sum(static done => Inventory.Instance.Find(done.productID)?.price ?? 0);

    /// <summary>Transactions that were paid, but count no more; and products of which what the server knows counts no more.</summary>
    private static List<string> Forgotten => ReadRecords(ForgottenKey) ?? [];

    public static int GetBoughtCount(string productId) => Purchases.GetValueOrDefault(productId);

    /// <summary>Whether the player owns the product, also from another device, unless the money was given back.</summary>
    public static bool HasBought(string productId) =>
        !_serverRefunds.Contains(productId)
        && (GetBoughtCount(productId) > 0 || (_serverPurchases.Contains(productId) && !Forgotten.Contains(productId)));

    /// <summary>Forgets that the player has bought a product, so that it can be bought again. What was given stays.</summary>
    public static void ResetPurchase(string productId)
    {
        IEnumerable<string> transactions =
            ValidatedTransactions.Where(done => done.productID == productId).Select(static done => done.transactionID);
        Settings.UniversalSettings.Set(ForgottenKey, Forgotten.Union([productId, .. transactions]).ToList());
        _purchases = (null, []);
    }

    /// <summary>Adds what the account has bought on other devices.</summary>
    public void UpdateServerPurchases(IReadOnlyList<IAPAddData> purchases)
    {
        ILookup<bool, string> isRefund = purchases.ToLookup(static purchase => purchase.State == "refund", static purchase => purchase.Id);
        (_serverPurchases, _serverRefunds) = ([.. isRefund[false]], [.. isRefund[true]]);
        Logger.Log<Store>("Server purchases: " + string.Join(',', _serverPurchases));
        Logger.Log<Store>("Server refunds: " + string.Join(',', _serverRefunds));
    }

    private static bool IsRemembered(StoreTransaction transaction) =>
        ValidatedTransactions.Concat(TrialTransactions).Any(done => done.transactionID == transaction.Id);

    private static void Remember(StoreTransaction transaction, bool isTrial) => Write(isTrial,
        [.. ReadTransactions(KeyOf(isTrial)), new(transaction.ProductId, transaction.Id)]);

    private static void Forget(StoreTransaction transaction, bool isTrial) =>
        Write(isTrial, ReadTransactions(KeyOf(isTrial)).Where(done => done.transactionID != transaction.Id));

    private static void Write(bool isTrial, IEnumerable<TransactionRecord> transactions) => Settings.UniversalSettings.Set(
        KeyOf(isTrial), transactions.SelectMany(static done => (string[])[done.productID, done.transactionID]).ToList());

    private static string KeyOf(bool isTrial) => isTrial ? TrialsKey : TransactionsKey;

    private static IReadOnlyList<TransactionRecord> ReadTransactions(string key) =>
        [.. ReadRecords(key)?.Chunk(2).Select(static pair => new TransactionRecord(pair[0], pair[1])) ?? []];

    /// <summary>Products and transactions by turns.</summary>
    private static List<string>? ReadRecords(string key) => Settings.UniversalSettings.Get<List<string>?>(key);
}
