using Engine;

namespace Shop;

/// <summary>Sees to it that the player holds as many as a lesson needs. Views call it.</summary>
public sealed class TutorialSupport_GiftTimeTravel : AuthoredAsset
{
    [Needed] public ShopItemTimeTravelCSO targetTimeTravelItem = null!;
    public int targetTimeTravelAmount = 1;

    public void AddTimeTravelIfNeeded()
    {
        int missing = targetTimeTravelAmount - targetTimeTravelItem.ItemAmount;
        if (missing > 0) targetTimeTravelItem.ChangeItemAmount(missing);
    }
}
