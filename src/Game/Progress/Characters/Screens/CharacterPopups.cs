using Engine;
using Varrow;

namespace CharacterXItem;

/// <summary>Something in the wardrobe, to look at closely.</summary>
[DeclaredOnly]
public sealed class InventoryItemInfoPopup : MVCViewPopup<InventoryItemInfoAttempt>;

public sealed record InventoryItemInfoAttempt(InventoryItem Item, CharacterXItem CharacterXItem)
{
    public bool IsEquipped => CharacterXItem.Equipments.IsInventoryItemEquipped(Item);
}

/// <summary>A plan on the workbench.</summary>
[DeclaredOnly]
public sealed class CraftItemPopup : MVCViewPopup<CraftItemAttempt>
{
    protected override bool ShouldDisposeDataOnDismissed() => true;
}
