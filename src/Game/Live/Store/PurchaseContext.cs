namespace Varrow;

/// <summary>Where the player was when a purchase began, for reports.</summary>
public sealed class PurchaseContext
{
    public const string Unknown = "UNKNOWN";

    public string? Current { get; private set; } = Unknown;

    public void PushContext(string productId, string? context)
    {
        Logger.Log<PurchaseContext>($"PushContext productId={productId} context={context}");
        Current = context;
    }
}
