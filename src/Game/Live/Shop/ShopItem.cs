using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;

/// <summary>A good of the older shop. Its children say what it costs and gives.</summary>
[DeclaredOnly]
public sealed class ShopItem : ComposedSO
{
    /// <summary>Nothing is paid yet.</summary>
    public CallbackList<ShopItem> OnBeforePurchased { get; set; } = new();

    public CallbackList<ShopItem> OnPurchased { get; set; } = new();
}
