namespace Varrow;

public static partial class Analytics
{
    /// <param name="context">Where the player was when it began.</param>
    public static void OnPurchaseValidated(Inventory.Product product, string? context) { }
}
