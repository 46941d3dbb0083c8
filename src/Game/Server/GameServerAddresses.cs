using Engine;

namespace Varrow.Server;

/// <summary>Where the game's server is, and who tells the player's country. Each address ends with a slash.</summary>
public sealed class GameServerAddresses : AuthoredAsset
{
    public string general = "";

    /// <summary>The address for players in Russia.</summary>
    public string russian = "";

    public string countryLookup = "";

    /// <summary>The game's account at the lookup.</summary>
    public string countryLookupKey = "";

    public static GameServerAddresses Instance => Assets.Find<GameServerAddresses>("game-servers") ?? new();
}
