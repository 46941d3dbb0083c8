namespace Qxv.AssetManager;

/// <summary>What an asset is called in the library, and where it comes from.</summary>
public sealed record AssetAddress(string ID, string Path)
{
    public override string ToString() => $"{ID} ({Path})";
}
