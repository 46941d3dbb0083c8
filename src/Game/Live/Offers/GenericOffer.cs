using Engine;
using GameFrameworkV1;

namespace GenericOffers;

/// <summary>An offer put together from behaviours.</summary>
[DeclaredOnly]
public sealed class GenericOffer : AssetContentSaveless;
