using Engine;

namespace Selvane.Sdk;

public enum AddressType
{
    Platform = 0,
    Mediation = 2,
    Config = 3,
}

/// <summary>Where the publisher can be reached. Of each list, the first address that answers counts.</summary>
public sealed class NetworkEndpoints : AuthoredAsset
{
    /// <summary>They take the events; without one, none are sent.</summary>
    public string[] PlatformUris = [];

    /// <summary>They choose advertisements.</summary>
    public string[] MediationUris = [];

    /// <summary>They know the configuration and the newest version.</summary>
    public string[] ConfigUris = [];

    public static NetworkEndpoints Instance => Assets.Find<NetworkEndpoints>("publisher-endpoints") ?? new();

    public string[] Of(AddressType type) => type switch
    {
        AddressType.Platform => PlatformUris,
        AddressType.Mediation => MediationUris,
        _ => ConfigUris,
    };
}
