using Engine;
using Varrow.Server;

namespace Varrow;

/// <summary>Analyses how the program runs, and for whom.</summary>
public sealed class FirebaseAnalytics(IAnalyticsKit kit) : AbstractAnalytics(kit.Start)
{
    private const int LongestTransactionId = 80;

    /// <summary>Writes a name without blanks and capital letters, which the service does not accept.</summary>
    public static string Firebasify(string name) => name.Replace(' ', '_').ToLowerInvariant();

    public override void LogEvent(string name, float? value, Dictionary<string, string> data)
    {
        Dictionary<string, object?> values = ToValues(data);
        if (value != null) values["value"] = (double)value;
        Send(() => kit.Track(Firebasify(name), values));
    }

    public override void LogPurchased(Inventory.Product product, Dictionary<string, string> data)
    {
        Dictionary<string, object?> values = new()
        {
            ["currency"] = product.Offer?.Currency,
            ["value"] = (double?)product.Offer?.Amount,
            ["quantity"] = 1,
            ["item_id"] = product.id,
            ["transaction_id"] = product.TransactionId is { Length: > LongestTransactionId } id
                ? id[..LongestTransactionId]
                    : product.TransactionId,
        };
        Send(() => kit.Track("purchase_double", values));
    }

    /// <summary>An advertiser has paid for what the player saw.</summary>
    public void LogAdRevenue(AdRevenue revenue) => Send(() => kit.Track("ad_impression", new Dictionary<string, object?>
    {
        ["ad_platform"] = nameof(MAX),
        ["ad_source"] = revenue.Network,
        ["ad_unit_name"] = revenue.UnitId,
        // Whatever it was: reports of many years count on it.
        ["ad_format"] = "Rewarded",
        ["currency"] = "USD",
        ["value"] = revenue.Amount,
    }));

    protected override void OnStarted()
    {
        kit.SetProperty("device_id", Device.Id);
        SetUserId();
        Client.Auth.OnUserChanged += SetUserId;
    }

    private void SetUserId()
    {
        if (!string.IsNullOrEmpty(Client.UserId)) kit.SetUser(Client.UserId);
    }
}
