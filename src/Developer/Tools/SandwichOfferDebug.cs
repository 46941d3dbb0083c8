/*
 * Debug commands that apply to all SandwichOfferManagerCSO content the search finds, not just to
 * one chosen manager. Most pass straight on to a test method of each manager; the log command
 * instead reads the tiers of the active offers.
 */
using GameFrameworkV1;
using OstrelExtra.Debugging;

namespace SandwichOffer;

/// <summary>Lets developers have lunch at any hour, and call any day a Monday.</summary>
[DebugAutoItemClass]
public static class SandwichOfferDebug
{
    /// <summary>
    /// Searches again at each use, so no list of managers is kept between commands.
    /// </summary>
    private static IEnumerable<SandwichOfferManagerCSO> Managers => ContentSearch.All<SandwichOfferManagerCSO>();

    [DebugAutoItem("Offers", "Begin the next lunch and Monday")]
    public static void SandwichOfferChangeNextOffer()
    {
        foreach (SandwichOfferManagerCSO manager in Managers) manager.Test_BeginNext();
    }

    /// <summary>
    /// The value is in seconds, 60 unless the developer enters another.
    /// </summary>
    [DebugAutoItem("Offers", "Lunch and Monday anew for so many seconds", DefaultValue = "60")]
    public static void SandwichOfferResetCurrentOffer(double value)
    {
        foreach (SandwichOfferManagerCSO manager in Managers) manager.Test_BeginAnew(value);
    }

    [DebugAutoItem("Offers", "First round of lunch and Monday is over")]
    public static void SandwichOfferCompleteFirstCollection()
    {
        foreach (SandwichOfferManagerCSO manager in Managers) manager.Test_EndFirstRound();
    }

    [DebugAutoItem("Offers", "Write the parts of lunch and Monday into the log")]
    public static void SandwichOfferCurrentTier()
    {
        // Managers without an active offer add no lines. Bought is tested first, so a bought tier
        // reads "taken" whether or not it has a buyer; an unbought one reads "not yet" without a
        // CurrentBuyer and "to be had" with one.
        foreach (SandwichOfferTierCSO tier in Managers.SelectMany(static manager => manager.ActiveOffer?.Tiers ?? []))
            Logger.Log<SandwichOfferCSO>("{0}: {1}", tier.Name, tier.Bought ? "taken" : tier.CurrentBuyer == null ? "not yet" : "to be had");
    }

    [DebugAutoItem("Offers", "Take the next part of each")]
    public static void SandwichOfferBuy()
    {
        // Managers with no next part are passed over.
        foreach (SandwichOfferManagerCSO manager in Managers) manager.Next?.Test_Take();
    }

    [DebugAutoItem("Offers", "Reset lunch and Monday")]
    public static void SandwichOfferResetAll()
    {
        foreach (SandwichOfferManagerCSO manager in Managers) manager.Test_ResetAll();
    }
}
