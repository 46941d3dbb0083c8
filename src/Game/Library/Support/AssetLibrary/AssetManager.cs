using Engine;

namespace Qxv.AssetManager;

/// <summary>Gives the pictures, fonts and templates that the game swaps an id each.</summary>
[DeclaredOnly]
public sealed class AssetManager : AuthoredAsset
{
    public static AssetManager? Instance => null;

    public AssetEntry? Find(string id) => null;
}
