using Engine;
using GameFrameworkV1;

/// <summary>Tells one run of an offer from the next.</summary>
[DeclaredOnly]
public sealed class OfferTokenProvider : AssetContent;
