using Engine;

namespace Varrow.Server;

/// <summary>Where the game's server is.</summary>
[DeclaredOnly]
public static class Api
{
    public static bool Initialized => false;

    public static string URL_Public => "";

    /// <summary>Where the player is; null until the server has said so.</summary>
    public static string? CountryCode => null;

    public static void Initialize() { }
}
