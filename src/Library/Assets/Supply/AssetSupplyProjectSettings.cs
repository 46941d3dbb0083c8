using Engine;

namespace KZRA.Supports.AssetSupply;

/// <summary>Names the game's supply system. The one called <c>AssetSupplyProjectSettings</c> holds.</summary>
public sealed class AssetSupplyProjectSettings : AuthoredAsset
{
    [Needed] public AssetSupplySystem system = null!;

    private static AssetSupplyProjectSettings? _instance;

    static AssetSupplyProjectSettings() => RunReset.Register(() => _instance = null);

    public static AssetSupplyProjectSettings Instance =>
        _instance ??= Assets.Find<AssetSupplyProjectSettings>(nameof(AssetSupplyProjectSettings))
            ?? throw new InvalidOperationException($"No content file holds an asset with the id {nameof(AssetSupplyProjectSettings)}.");

    public AssetSupplySystem System => system;
}
