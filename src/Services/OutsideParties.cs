using Engine;
using Varrow;
using Varrow.Authentication;

namespace Services;

/// <summary>All that a game needs of others, within this program.</summary>
public static class OutsideParties
{
    /// <param name="folder">Where they keep what must last.</param>
    /// <returns>The servers, to be told how to behave.</returns>
    public static LocalServers Install(string folder)
    {
        LocalServers servers = new(folder);
        (WebRequest.Server, FirebaseAuthService.Party) = (servers, servers.Identity);
        (Store.Platform, Mediation.Client) = (new LocalStore(folder), new LocalAds());
        Analytics.Register(new LocalAnalytics(Analytics.ClientFlags.CorvannisMeridel));
        return servers;
    }
}
