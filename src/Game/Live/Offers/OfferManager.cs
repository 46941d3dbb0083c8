using Engine;
using GameFrameworkV1;

/// <summary>The offers of a world.</summary>
[DeclaredOnly]
public sealed class OfferManager : AssetContent
{
    /// <summary>In old saves.</summary>
    public const string Key = "offer_manager";
}
