using Engine;

namespace Varrow;

/// <summary>Whom the game asks for the time: first the endpoint, then the others in their order.</summary>
public sealed class TimeServerAddresses : AuthoredAsset
{
    /// <summary>A page that answers <c>{"t": "86400"}</c>, the seconds since 1970.</summary>
    public string endPoint = "";

    /// <summary>Hosts that speak the network time protocol.</summary>
    public List<string> ntpServers = [];
}
