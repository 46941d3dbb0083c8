using Engine;
using Varrow.Server;

namespace Varrow;

/// <summary>Sells for real money.</summary>
[DeclaredOnly]
public sealed class Store : AuthoredAsset
{
    public sealed record TransactionRecord(string productID, string transactionID);

    /// <summary>With the product's id.</summary>
    public event Action<string>? Purchased { add { } remove { } }

    public event Action<string>? PurchaseValidated { add { } remove { } }

    public event Action<Store>? StateChanged { add { } remove { } }

    /// <summary>Null if the content has none.</summary>
    public static Store? Instance => null;

    /// <summary>How often each product was bought.</summary>
    public static IReadOnlyDictionary<string, int> Purchases { get; } = new Dictionary<string, int>();

    public static IReadOnlyList<TransactionRecord> ValidatedTransactions => [];

    /// <summary>In US dollars.</summary>
    public static float PaymentSum => 0;

    public StoreParameters? Parameters => null;

    /// <summary>Also if it failed to open.</summary>
    public bool Ready => false;

    public static bool HasBought(string productId) => false;

    public void Initialize() { }

    public bool GetIsVIP() => false;

    public void Purchase(string productId) { }

    /// <summary>What the account has bought, also on other devices.</summary>
    public void UpdateServerPurchases(IReadOnlyList<IAPAddData> purchases) { }

    public void ActivatePurchasedProducts() { }

    public void DeactivateAllProducts() { }
}
