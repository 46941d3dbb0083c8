using Engine;

namespace Qxv.AssetManager;

/// <summary>Fills addresses that content files write without knowing the server or the player.</summary>
public static class AddressablesUtils
{
    private const string URLPlaceholder = "$$url$$";
    private const string QueryArg_CountryCode = "$$country_code$$";
    private const string QueryArg_DeviceModel = "$$device_model$$";
    private const string QueryArg_AssetVariant = "$$asset_variant$$";

    /// <summary>The server knows other sets of assets; the game has the usual one.</summary>
    private const string AssetVariant = "xxx";

    /// <summary>
    /// <c>$$url$$</c> is the game's server, <c>$$country_code$$</c> the player's country, <c>$$device_model$$</c> their machine,
    /// <c>$$asset_variant$$</c> the set of assets that the game has.
    /// </summary>
    public static string ProcessURL(string address)
    {
        if (address.Contains(URLPlaceholder)) address = address.Replace(URLPlaceholder, Surroundings.Instance.ServerAddress);
        return address
            .Replace(QueryArg_CountryCode, Uri.EscapeDataString(Surroundings.Instance.CountryCode))
            .Replace(QueryArg_DeviceModel, Uri.EscapeDataString(Device.Model))
            .Replace(QueryArg_AssetVariant, AssetVariant);
    }
}
