/*
 * Finds the settings asset by the name of its own class on first use, keeps it, and gives
 * selectors the supply system it names.
 */
using Engine;

namespace KZRA.Supports.AssetSupply;

/// <summary>Names the game's supply system. The one called <c>AssetSupplyProjectSettings</c> holds.</summary>
public sealed class AssetSupplyProjectSettings : AuthoredAsset
{
    [Needed] public AssetSupplySystem system = null!;

    [RunState] private static AssetSupplyProjectSettings? _instance;

    /// <summary>
    /// A failed search throws and keeps nothing, so the next read searches again.
    /// </summary>
    public static AssetSupplyProjectSettings Instance =>
        _instance ??= Assets.Find<AssetSupplyProjectSettings>(nameof(AssetSupplyProjectSettings))
            ?? throw new InvalidOperationException($"No content file holds an asset with the id {nameof(AssetSupplyProjectSettings)}.");

    public AssetSupplySystem System => system;
}
