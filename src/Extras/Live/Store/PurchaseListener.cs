using Engine;

namespace Varrow;

/// <summary>Lets events follow on a purchase, wherever it was made.</summary>
public sealed class PurchaseListener : SceneComponent
{
    /// <summary>Raised with what was bought; null if the catalogue does not have it.</summary>
    public DesignerEvent<Inventory.Product?>? onPurchased;

    protected override void OnEnabled() => this.Listen(EventDispatcher.News(EventType.PurchaseSuccess), OnPurchased);

    private void OnPurchased(object? productId) => onPurchased?.Invoke(Inventory.Instance.Find(productId as string));
}
