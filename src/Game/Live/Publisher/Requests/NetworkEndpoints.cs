using Engine;

namespace Selvane.Sdk;

/// <summary>Where the publisher can be reached. Of each list, the first address that answers counts.</summary>
public sealed class NetworkEndpoints : AuthoredAsset
{
    /// <summary>The servers that take events: the second is tried when the first fails. If there are none, no events are kept.</summary>
    public string[] PlatformUris = [];

    /// <summary>Addresses that say which advertisements come.</summary>
    public string[] MediationUris = [];

    /// <summary>The servers that know the configuration and the newest version.</summary>
    public string[] ConfigUris = [];

    public static NetworkEndpoints Instance => Assets.Find<NetworkEndpoints>("publisher-endpoints") ?? new();
}
