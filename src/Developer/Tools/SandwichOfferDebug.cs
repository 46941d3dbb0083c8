using GameFrameworkV1;
using OstrelExtra.Debugging;

namespace SandwichOffer;

/// <summary>Lets developers have lunch at any hour, and call any day a Monday.</summary>
[DebugAutoItemClass]
public static class SandwichOfferDebug
{
    private static IEnumerable<SandwichOfferManagerCSO> Managers => ContentSearch.All<SandwichOfferManagerCSO>();

    [DebugAutoItem("Offers", "Begin the next lunch and Monday")]
    public static void SandwichOfferChangeNextOffer()
    {
        foreach (SandwichOfferManagerCSO manager in Managers) manager.Test_BeginNext();
    }

    [DebugAutoItem("Offers", "Take the next part of each")]
    public static void SandwichOfferBuy()
    {
        foreach (SandwichOfferManagerCSO manager in Managers) manager.Next?.Test_Take();
    }

    [DebugAutoItem("Offers", "Reset lunch and Monday")]
    public static void SandwichOfferResetAll()
    {
        foreach (SandwichOfferManagerCSO manager in Managers) manager.Test_ResetAll();
    }
}
