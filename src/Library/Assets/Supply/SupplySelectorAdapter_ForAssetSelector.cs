using Qxv.AssetManager;

namespace KZRA.Supports.AssetSupply;

/// <summary>Gets an asset of the library, at once.</summary>
public sealed class SupplySelectorAdapter_ForAssetSelector<T>(AssetSelector? assetSelector) : ISupplySelector<T> where T : class
{
    public string EntryId => "UNKNOWN";

    /// <summary>Hands over what is selected. Without a selection nobody is answered.</summary>
    public void SupplyAsync(bool allowCache, Action<T?> receive)
    {
        if (assetSelector?.IsValid == true) receive(AssetSelector.UseValue<T>(assetSelector));
    }

    public void WithdrawFromSupplyAsync(Action<T?> receive) { }
}
