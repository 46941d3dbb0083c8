using Engine;
using GameFrameworkV1;

/// <summary>The offers of a world.</summary>
[DeclaredOnly]
public sealed class OfferManager : AssetContent
{
    /// <summary>In old saves.</summary>
    public const string Key = "offer_manager";
}

/// <summary>Tells one run of an offer from the next.</summary>
[DeclaredOnly]
public sealed class OfferTokenProvider : AssetContent;
