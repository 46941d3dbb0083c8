using Engine;

namespace Selvane.Sdk;

/// <summary>Where the publisher can be reached. Of each list, the first address that answers counts.</summary>
public sealed class NetworkEndpoints : AuthoredAsset
{
    /// <summary>The servers that take events; without one, none are kept. When the first fails, the second is tried in its place.</summary>
    public string[] PlatformUris = [];

    /// <summary>Addresses that say which advertisements come.</summary>
    public string[] MediationUris = [];

    /// <summary>The servers that know the configuration and the newest version.</summary>
    public string[] ConfigUris = [];

    public static NetworkEndpoints Instance => Assets.Find<NetworkEndpoints>("publisher-endpoints") ?? new();
}
