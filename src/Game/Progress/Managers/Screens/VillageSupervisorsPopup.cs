using KZRA.Supports.Redirecting;
using Shop;
using Varrow;

/// <summary>Shows the managers who live in the village, island by island.</summary>
public sealed class VillageSupervisorsPopup : Popup
{
    public bool HasMoreThanOneIslandUnlocked => this.World?.VillageManager?.Islands.Count(static island => island.IsUnlocked) > 1;

    /// <summary>Leads to the baskets with cards of these managers.</summary>
    public void OnHireMorePressed() => RedirectRegistry.Lead(RedirectTarget_ToShopSection.ToBaskets);
}
