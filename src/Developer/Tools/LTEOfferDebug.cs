/*
 * Resets the offers of the first LTEOfferSystem found beside the shown world, and does nothing if
 * there is no world or system.
 */
using GameFrameworkV1;
using OstrelExtra.Debugging;
using Varrow.Idle;

/// <summary>For developers, where the player is.</summary>
[DebugAutoItemClass]
public static class LTEOfferDebug
{
    [DebugAutoItem("Offers", "Reset all offers of the event")]
    public static void ResetAllOffers() => GetSystem()?.ResetAll();

    private static LTEOfferSystem? GetSystem() => World.Shown?.FindBeside<LTEOfferSystem>().FirstOrDefault();
}
