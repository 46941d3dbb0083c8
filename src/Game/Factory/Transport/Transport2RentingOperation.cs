using Engine;
using GameFrameworkV1;

namespace Brackwen.TransportFeature;

/// <summary>Transporters that the player borrows for a while.</summary>
[DeclaredOnly]
public sealed class Transport2RentingOperation : AssetContent;
