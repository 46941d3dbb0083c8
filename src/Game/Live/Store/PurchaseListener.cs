using Engine;

namespace Varrow;

/// <summary>Lets events follow on a purchase, wherever it was made.</summary>
public sealed class PurchaseListener : SceneComponent
{
    /// <summary>With what was bought; null if the catalogue does not have it.</summary>
    public DesignerEvent<Inventory.Product?>? onPurchased;

    protected override void OnEnabled() => EventDispatcher.Instance.AddListener(EventType.PurchaseSuccess, OnPurchased);

    protected override void OnDisabled() => EventDispatcher.Instance.RemoveListener(EventType.PurchaseSuccess, OnPurchased);

    private void OnPurchased(EventType type, object? productId) => onPurchased?.Invoke(Inventory.Instance?.Find(productId as string));
}
