using Engine;

namespace Brackwen.SellingFeature;

/// <summary>Takes goods out of the storages for the accepted orders.</summary>
[DeclaredOnly]
public sealed class SellingOrderHandler;
