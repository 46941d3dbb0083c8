using Engine;
using Varrow;

namespace Qxv.AssetManager;

/// <summary>Offers an asset of the library to bindings: <c>sprite="{id.Asset}"</c>.</summary>
public sealed class AssetSelectorMono : ADataProvider
{
    /// <summary>The asset's id in the library.</summary>
    public AssetSelector selector = new();

    /// <summary>Null while it is not loaded.</summary>
    public EngineObject? Asset => selector.Entry?.RuntimeAsset;
}
