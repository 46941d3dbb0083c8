using Brackwen.SplitTestV2Feature;
using Engine;
using Varrow;
using Varrow.Authentication;

namespace Services;

/// <summary>All that a game needs of others, within this program.</summary>
public static class OutsideParties
{
    /// <param name="folder">Where they keep what must last.</param>
    /// <returns>How they behave, to be changed at will.</returns>
    public static Moods Install(string folder)
    {
        Moods moods = [];
        LocalServers servers = new(folder, moods);
        (WebRequest.Server, FirebaseAuthService.Party) = (servers, servers.Identity);
        (Store.Platform, Mediation.Client) = (new LocalStore(folder, moods), new MAX(new LocalAds(folder, moods)));
        (HelpshiftHelper.Desk, ConsentsController.Service) = (new LocalHelpDesk(folder), new LocalConsents(moods));
        FirebaseSplitTestRemoteConfig.Kit = new LocalSplitTests(moods);
        ReviewHelper.Service = new LocalReviews();
        Analytics.Connect(flag => new LocalAnalytics(flag, moods));
        return moods;
    }
}
